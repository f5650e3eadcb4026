namespace KelGameLogic;

/// <summary>Somebody stands in an area of the level. Of several units the last one alone decides.</summary>
public sealed class ZoneEnterTriggerData : TriggerNodeData
{
    /// <summary>The number of the area in the level.</summary>
    [StorageKey("level_logic_area")] public int AreaIndex { get; init; }

    /// <summary>Exactly one kind: heroes on the field, or creeps of one side.</summary>
    [StorageKey("aim_type")] public TargetKind Kind { get; init; }

    /// <summary>The client points the way as long as nobody has come.</summary>
    public override bool Evaluate(GameState state, AIInstance ai)
    {
        bool holds = Holds(state, ai);
        state.Mission.GoFlag = !holds;
        return holds;
    }

    public override bool Holds(GameState state, AIInstance ai)
    {
        if ((Table as LevelData)?.LogicAreas is not { } areas || (uint)AreaIndex >= (uint)areas.Length) return false;
        var corners = areas[AreaIndex].Points;
        return Kind switch
        {
            TargetKind.Hero => IsLastHeroIn(corners, state),
            TargetKind.CreepFriend => IsLastCreepIn(corners, state, Teams.Players),
            TargetKind.CreepEnemy => IsLastCreepIn(corners, state, Teams.Foes),
            _ => false,
        };
    }

    static bool IsLastHeroIn(FVector[] corners, GameState state)
    {
        bool isIn = false;
        foreach (var player in state.Logic.Players)
            if (state.Find<PlayerState>(player.Id)!.SelectedHero(state) is { IsDead: false, IsUnselected: false } hero)
                isIn = IsIn(corners, hero);
        return isIn;
    }

    static bool IsLastCreepIn(FVector[] corners, GameState state, uint team)
    {
        bool isIn = false;
        foreach (var item in state.Objects)
            if (item is CreepState { Ended: false } creep && creep.Entity.TeamId == team) isIn = IsIn(corners, creep);
        return isIn;
    }

    static bool IsIn(FVector[] corners, UnitState unit) =>
        FVector.CircleIntersectsPolygon(unit.Position.End, unit.CollisionRadius, corners);
}
