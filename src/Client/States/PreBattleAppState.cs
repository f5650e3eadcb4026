using System.Collections;

namespace AppStates;

/// <summary>Between the choice of a mission and its battle: those who have something to say say it.</summary>
public sealed class PreBattleAppState : State
{
    public override void OnEnter(Type? previous, object? entry)
    {
        if (MissionDialogues.Before() is { } dialogue) Run(Talk(dialogue, entry));
        else Next<BattleAppState>(entry);
    }

    IEnumerator Talk(DialogueAsset dialogue, object? entry)
    {
        yield return DialogueController.Play(dialogue, staysCovered: true);
        Next<BattleAppState>(entry);
    }
}
