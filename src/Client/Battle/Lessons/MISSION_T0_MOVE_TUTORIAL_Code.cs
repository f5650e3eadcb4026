using System.Numerics;
using KelGameLogic;
using static Core.ConstEvents;

namespace Core;

/// <summary>The player walks from ring to ring, and is shown the way to each.</summary>
sealed class MISSION_T0_MOVE_TUTORIAL_Code(TutorialFlow flow, Lesson lesson)
    : BattleLesson(flow, lesson, new(BattleUIType.Joystick, BattleInputManager_Movement)
    {
        Note = 1,
        Closes = Tutorial_StopMovement,
        Shown = BattleUIType.Joystick,
        Usable = BattleUIType.Joystick,
    })
{
    static readonly ConstEvents[] Rings = [Tutorial_Waypoint1Reached, Tutorial_Waypoint2Reached, Tutorial_Waypoint3Reached];
    TutorialBattleMovementPopupHandler? way;
    int reached;

    public override void OnEnter(string? previousStep, object?[] entry)
    {
        base.OnEnter(previousStep, entry);
        reached = 0;
        foreach (var ring in Rings) App.EventSystem.Subscribe(ring, Count);
    }

    /// <summary>The battle's script says which ring is next.</summary>
    public override void OnUpdate()
    {
        if (way is { Finished: true }
            || ClientManager.Instance?.CurrentGameState is not { Mission: { IsLevelRunning: true } mission } state) return;
        if (mission.Ai.CurrentNode is not ZoneEnterTriggerData ring || state.OwnHero() is not { } hero
            || MapSingleton.Instance is not { } map) return;
        var (low, high) = FieldPoints.Bounds(mission.Level.LogicAreas[ring.AreaIndex].Points);
        Show(map.GetWorldPos(hero.Position.End.OnGround()), ((low + high) / 2).OnGround());
    }

    public override void OnExit(string? nextStep, object?[] entry)
    {
        foreach (var ring in Rings) App.EventSystem.Unsubscribe(ring, Count);
        way.IfAlive()?.Close();
        way = null;
        base.OnExit(nextStep, entry);
    }

    /// <summary>He goes on walking from ring to ring.</summary>
    protected override bool IsDone(IReadOnlyList<object?> values) => false;

    void Show(Vector3 from, Vector3 to)
    {
        if (way is null)
        {
            way = PopupService.ShowTutorialBattleMovementPopup("", from, to, TUTORIAL_POPUP_POS.Bottom);
            way.Progress.MaxValue = Rings.Length;
            way.Progress.SetProgressPreText(LocalizationManager.Text("#lesson_rings"));
        }
        way.Data = way.Data with { StartWorldPos = from, EndMapPos = to };
    }

    void Count(string happening, object? caller, IReadOnlyList<object?> values)
    {
        if (!way.Alive()) return;
        way.Progress.Value = ++reached;
        way.Finished = reached == Rings.Length;
        AudioManager.Instance.PlayUIEffect("interface/choose");
    }
}
