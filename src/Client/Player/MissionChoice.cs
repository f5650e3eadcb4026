using System.Collections;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>The one way from a mission that the player has chosen to what prepares it.</summary>
public sealed class MissionChoice
{
    Routine? running;

    public static MissionChoice Instance => SingleInstances.Get<MissionChoice>();

    /// <summary>The mission is chosen, and what prepares it doesn't show it yet.</summary>
    public bool IsUnderWay => running is { Running: true };

    /// <summary>
    /// Makes a mission the next one and reads all that its battle can need. Nothing happens while another choice is still under
    /// way, nor after that if the player has gone to another screen meanwhile.
    /// </summary>
    /// <param name="origin">Where it was chosen.</param>
    /// <param name="then">Shows the preparation, or leads there.</param>
    /// <param name="skipsDialogue">Nobody says anything before it.</param>
    /// <param name="declined">Happens if something must be downloaded for it, and the player doesn't want that.</param>
    public void ChooseMission(
        MissionMaster mission, NavigateTo origin, Action then, bool skipsDialogue = false, Action? declined = null)
    {
        if (IsUnderWay) return;
        BattleRoomInfoDataManager.Instance.Choose(mission, origin, skipsDialogue);
        if (App.UserData.ShowLazyDLCMessageBox(BattleRoomInfoDataManager.Instance.Data.MissionID, origin, declined)) return;
        running = App.RoutineManager.StartRoutine(Prepare(then));
    }

    static IEnumerator Prepare(Action then)
    {
        var (id, screen) = (BattleRoomInfoDataManager.Instance.Data.MissionID, MainUI.Instance?.CurrentScreen);
        var (data, tables) = (ClientMstDataManager.Instance, App.Tables);
        var heroes = Heroes.Instance.HeroList.Select(hero => tables.GetHeroMaster(hero.Id)).OfType<HeroMaster>().ToList();
        yield return Task.Run(() =>
        {
            data.GenerateMissionMstDataTree(id);
            data.GenerateGameMstDataTree();
            heroes.ForEach(hero => data.GenerateHeroMstDataTree(hero, tables.Of<HeroSkillMaster>()));
        });
        if (screen != MainUI.Instance?.CurrentScreen) yield break;
        // The player would pay for a battle that can't begin.
        if (data.IsDamaged) AppStates.DefaultCallback.TellOfDamage();
        else then();
    }
}
