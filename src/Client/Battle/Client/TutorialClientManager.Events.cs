using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Tells the lessons of the tutorial what happens in the battle.</summary>
public sealed partial class TutorialClientManager
{
    /// <summary>In the order in which they are told when they happen in the same step.</summary>
    static readonly (LogicEventType Logic, ConstEvents Client)[] LogicEventToClientEvent =
    [
        (LogicEventType.Tutorial_Waypoint1Reached, ConstEvents.Tutorial_Waypoint1Reached),
        (LogicEventType.Tutorial_Waypoint2Reached, ConstEvents.Tutorial_Waypoint2Reached),
        (LogicEventType.Tutorial_Waypoint3Reached, ConstEvents.Tutorial_Waypoint3Reached),
        (LogicEventType.Tutorial_StartAttack, ConstEvents.Tutorial_StartAttack),
        (LogicEventType.Tutorial_StopAttack, ConstEvents.Tutorial_StopAttack),
        (LogicEventType.Tutorial_StartSkill, ConstEvents.Tutorial_StartSkill),
        (LogicEventType.Tutorial_StopSkill, ConstEvents.Tutorial_StopSkill),
        (LogicEventType.Tutorial_StartUltiSkill, ConstEvents.Tutorial_StartUltiSkill),
        (LogicEventType.Tutorial_StopUltiSkill, ConstEvents.Tutorial_StopUltiSkill),
        (LogicEventType.Tutorial_StartSwap, ConstEvents.Tutorial_StartSwap),
        (LogicEventType.Tutorial_StopMovement, ConstEvents.Tutorial_StopMovement),
        (LogicEventType.Tutorial_StartDodge, ConstEvents.Tutorial_StartDodge),
        (LogicEventType.Tutorial_StopDodge, ConstEvents.Tutorial_StopDodge),
    ];

    /// <summary>Whether the battles that begin from now on tell of their events.</summary>
    public static bool ThrowTutorialEvents { get; set; }

    protected override void OnStateProceeded(GameState state)
    {
        // The battle may have refused what the player asked for.
        if (state.OwnPlayer() is { } player) AutoPlayChoice.IsOn = player.IsAutoBattle;
        if (state.Mission.IsLevelRunning) hints?.Ask(state.Tag);
        if (!ThrowTutorialEvents) return;
        foreach (var (logic, client) in LogicEventToClientEvent)
            if (state.Events(logic).MoveNext()) EventSystem.Instance?.Broadcast(client, this, state.Tag);
    }
}
