using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A panel of missions that unfolds and folds again, and leads from each of them straight to its preparation.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Animator))]
public sealed class MissionSelectUI : InterfaceComponent
{
    const string Clip = "MissionPanelAnimation", Stage = "Stage", Speed = "AnimationSpeed";

    /// <summary>Stands for a mission that isn't named; numbers below the first one's count from it.</summary>
    const int Usual = 7, First = 1101;

    /// <summary>Unfolds it, or plays the same backwards.</summary>
    public void OnMissionPanelClick()
    {
        var animator = Get<Animator>()!;
        bool isOpen = animator.GetInt(Stage) != 0;
        animator.SetFloat(Speed, isOpen ? -1 : 1);
        animator.Play(Clip, 0, isOpen ? 1 : 0);
        animator.SetInt(Stage, isOpen ? 0 : 1);
    }

    /// <param name="mission">The id of its battle, or 1 to 10 for the first ones of the story.</param>
    public void OnMissionSelectClick(int mission)
    {
        int wanted = mission < 0 ? Usual : mission;
        int battle = wanted < First ? First - 1 + wanted : wanted;
        if (App.Tables.Of<MissionMaster>().FirstOrDefault(row => row.ClientMissionId == battle) is { } chosen)
            MissionChoice.Instance.ChooseMission(chosen, NavigateTo.WorldSelect, static () => CoreUI.Show<StoryPrepUI>());
        else Log.Warning($"There is no mission {mission}.");
    }
}
