namespace KelGameLogic;

/// <summary>Aims at a place away from the present target: to retreat or to step aside.</summary>
public sealed class TargetMoveAwayPointData : TargetingNodeData
{
    [StorageKey("move_distance")] public FInt Distance { get; init; }

    /// <summary>Straight away from the target.</summary>
    [StorageKey("move_distance_y")] public bool MovesAway { get; init; }

    /// <summary>Aside, to the left of the way out.</summary>
    [StorageKey("move_distance_x")] public bool MovesAside { get; init; }

    /// <summary>How often the directions chosen below are turned round, in percent.</summary>
    [StorageKey("random_percentage")] public FInt TurnChance { get; init; }
    [StorageKey("random_y_axis")] public bool MayTurnAway { get; init; }
    [StorageKey("random_x_axis")] public bool MayTurnAside { get; init; }

    protected override void Choose(GameState state, AIInstance ai, EntityState owner)
    {
        if (!ai.IsTargetSet)
        {
            ai.SetTarget(0, owner.Facing.Start.Normalized);
            return;
        }
        FVector from = owner.Position.End, away = from - FindThreat(state, ai, from);
        away = away == FVector.Zero ? owner.Facing.Start.Normalized : away.Normalized;
        bool turns = TurnChance >= state.Logic.Random.Next(1, 100);

        FVector ahead = MovesAway ? away : FVector.Zero, aside = MovesAside ? new(-away.y, away.x) : FVector.Zero;
        if (turns && MayTurnAway) ahead = -ahead;
        if (turns && MayTurnAside) aside = -aside;
        FVector place = from + (ahead + aside) * Distance;
        ai.SetTarget(0, state.Mission.Map.ClampToMap(owner.Position.Start, place, owner.CollisionRadius));
    }

    static FVector FindThreat(GameState state, AIInstance ai, FVector fallback) =>
        ai.TargetID == 0 ? ai.TargetPos : state.Find(ai.TargetID)?.Position.Start ?? fallback;
}
