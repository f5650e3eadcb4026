namespace KelGameLogic;

/// <summary>The record of states in which the owner itself runs, or flies, into others or against walls.</summary>
public abstract class SelfCollideParentStateData : CollideCheckStateData
{
    /// <summary>Milliseconds between two checks; 0 for one in every step.</summary>
    [StorageKey("time_interval")] public uint CheckInterval { get; init; }

    /// <summary>Only what the owner touches at the end of a step counts, not what it passed meanwhile.</summary>
    [StorageKey("ignore_travel_collision")] public bool SkipsSweep { get; init; }

    /// <summary>The state after the hit aims where a ball would go.</summary>
    [StorageKey("reflect_on_grid_and_obstacles")] public bool BouncesOffWalls { get; init; }

    /// <summary>Stopped by a hit, the owner goes on from where the nearest unit hit stood.</summary>
    [StorageKey("move_owner_to_target_pos")] public bool SnapsToHit { get; init; }

    /// <summary>How near the owner comes to the border of the field and to walls.</summary>
    public abstract FInt WallRadius { get; }

    /// <summary>The width of the way in which the owner touches units.</summary>
    public abstract FInt SweepWidth { get; }

    /// <summary>The size with which the owner meets a unit, for the preview.</summary>
    public abstract FInt ContactRadius { get; }

    public bool ChecksIn(uint step)
    {
        uint interval = GameLogicFacade.ToSteps(CheckInterval);
        return interval == 0 || step % interval == 0;
    }
}

public abstract partial class SelfCollideParentState : CollideCheckState
{
    /// <summary>Brings the owner just out of a wall that it was pushed back to.</summary>
    static FInt JustOver => FInt.One + FInt.Epsilon;

    public new SelfCollideParentStateData Data => (SelfCollideParentStateData)base.Data;

    /// <summary>The set-ups started in this step by hits.</summary>
    [Fresh] public StepList<SkillSetupInstance> HitSetups { get; } = new();

    [Dump("runTriggeredSetup")] bool HasHit => HitSetups.Count > 0;

    partial void OnCopied(SelfCollideParentState from)
    {
        if (Data.HitsRepeatedly) Hit.Clear();
    }

    protected override bool Collide(EntityState owner, GameState state, out ActionContext nextContext)
    {
        nextContext = default;
        if (!Data.ChecksIn(state.Tag - StartStep)) return false;
        nextContext = new(state, Context, Context.TargetId, Context.TargetPosition);
        return Data.Targets.Has(TargetKind.Grid)
            ? CollideWithWalls(owner, state, ref nextContext)
            : CollideWithUnits(owner, state);
    }

    /// <summary>Gathers the units that the owner passed on its way, then those that it touches now.</summary>
    void Touch(EntityState owner, GameState state)
    {
        var filter = Filter(owner, state);
        var start = owner.Position.Start;
        var direction = (owner.Position.End - start).Normalize(out var length);
        if (!Data.SkipsSweep) Sweep(filter, start, direction, Data.SweepWidth, length, state);
        Touched.AddRange(UnitsAt(owner, filter, state));
    }

    private protected abstract ReadOnlySpan<UnitEntity> UnitsAt(EntityState owner, FighterFilter filter, GameState state);

    bool CollideWithUnits(EntityState owner, GameState state)
    {
        Touch(owner, state);
        if (Touched.Count == 0) return false;
        foreach (var setup in Data.HitSetups)
            foreach (var unit in Touched) StartHit(setup, unit.Id, state.Find(unit.Id)!.Position.Start, state);
        if (Data is { StopsOnHit: true, StateOnHit: not null, SnapsToHit: true })
        {
            var nearest = TargetQueries.Nearest(state, Touched.Span, owner.Position.Start, Touched.Span)!;
            owner.MoveTo(state.Find(nearest.Id)!.Position.Start);
        }
        return true;
    }

    void StartHit(SkillSetupData setup, uint targetId, FVector place, GameState state) =>
        HitSetups.Add(setup.Start(state, new(state, Context, targetId, place)));

    bool CollideWithWalls(EntityState owner, GameState state, ref ActionContext nextContext)
    {
        var position = owner.Position.End;
        var reached = state.Mission.Map.ClampToMap(owner.Position.Start, position, Data.WallRadius);
        if (reached != position)
        {
            if (Data.BouncesOffWalls) AimBack(ref nextContext, owner, reached, BorderAt(position, state.Mission.Map));
        }
        else if (!FindWall(position, state, out var wall, out var depth)) return false;
        else if (Data.BouncesOffWalls)
        {
            owner.MoveTo(position - owner.Facing.End * depth * JustOver);
            AimBack(ref nextContext, owner, owner.Position.End, wall.Direction);
        }
        foreach (var setup in Data.HitSetups) StartHit(setup, 0, owner.Position.End, state);
        return true;
    }

    /// <summary>Aims the rest of the owner's way as the wall throws it back.</summary>
    /// <param name="place">Where the owner met the wall. At the border of the field it may have gone a little beyond.</param>
    void AimBack(ref ActionContext nextContext, EntityState owner, FVector place, FVector wallDirection)
    {
        var back = -FVector.Reflect(owner.Facing.End.Normalized, wallDirection);
        var aim = place + back * FVector.Distance(Context.TargetPosition, owner.Position.End);
        // Without any way left there would be no direction.
        nextContext.TargetPosition = aim == owner.Position.End ? place + back : aim;
        nextContext.TargetId = 0;
    }

    /// <summary>The direction of the border that a position touches; zero when it touches none.</summary>
    FVector BorderAt(FVector position, BattleMap map)
    {
        if (FInt.Abs(position.x) >= map.Size.x / 2 - Data.WallRadius) return FVector.Up;
        return FInt.Abs(position.y) >= map.Size.y / 2 - Data.WallRadius ? FVector.Right : FVector.Zero;
    }

    /// <summary>The nearest wall that the owner touches.</summary>
    /// <param name="depth">How far to go back to be out of it.</param>
    protected virtual bool FindWall(FVector position, GameState state, out ObstacleEdge wall, out FInt depth)
    {
        wall = default;
        depth = FInt.Zero;
        return false;
    }
}
