using System.Collections;

namespace AppStates;

/// <summary>Between the choice of a mission and its battle: those who have something to say say it.</summary>
public sealed class PreBattleAppState : State
{
    const float FadeSeconds = 1;

    public override void OnEnter(Type? previous, object? entry)
    {
        App.UI.HidePopups();
        App.UI.HideQuestions();
        if (MissionDialogues.Before() is { } dialogue) Run(Talk(dialogue, entry));
        else Next<BattleAppState>(entry);
    }

    IEnumerator Talk(DialogueAsset dialogue, object? entry)
    {
        if (LessonBattles.IsBoss)
        {
            // The fanfare gives way to what is played before the first boss.
            yield return AudioManager.Instance.MusicFadeOut(FadeSeconds);
            AudioManager.Instance.StartMusicFadeIn(FadeSeconds);
        }
        yield return DialogueController.Play(dialogue, staysCovered: true);
        Next<BattleAppState>(entry);
    }
}
