namespace KelGameLogic;

/// <summary>The record of states that watch what an action touches on its way.</summary>
public abstract class CollideCheckStateData : ActionStateData
{
    /// <summary>What the action can touch.</summary>
    [StorageKey("collide_flag")] public TargetKind Targets { get; init; }

    /// <summary>The state that makes the way. The check lasts as long as it does.</summary>
    [StorageKey("state_on_no_collide")] public ActionStateData? Inner { get; init; }

    [StorageKey("triggered_setup_data")] public SkillSetupData[] HitSetups { get; init; } = [];

    /// <summary>The first hit ends the way.</summary>
    [StorageKey("collision_stop_state")] public bool StopsOnHit { get; init; }

    /// <summary>What follows a hit that ended the way; without one the owner's default state.</summary>
    [StorageKey("state_on_collide")] public ActionStateData? StateOnHit { get; init; }

    /// <summary>A unit can be hit again by every check.</summary>
    [StorageKey("allow_duplicate_target")] public bool HitsRepeatedly { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(Inner, StateOnHit), .. HitSetups];
}

/// <summary>Runs the state that makes the way, and after each step of it hits what the action has touched.</summary>
public abstract partial class CollideCheckState : WrappingActionState
{
    public new CollideCheckStateData Data => (CollideCheckStateData)base.Data;

    /// <summary>The units that the searches leave out.</summary>
    [Dump("collidedControllers")] protected StepList<UnitEntity> Hit { get; } = new();

    /// <summary>The units touched in this step.</summary>
    [Fresh] protected StepList<UnitEntity> Touched { get; } = new();

    public override StateInstance? Next(GameState state)
    {
        Enter(state);
        Inner ??= Data.Inner?.CreateState(state.Tag, Owner, Context, isFirstState: false);
        if (Inner == null) return Owner.CreateDefaultState(state);

        var next = Inner.Next(state);
        var owner = state.Find(Owner.Id)!;
        if (!Collide(owner, state, out var nextContext)) return StayAround(next, state);
        if (Data.StopsOnHit)
        {
            // A projectile whose way ended in this very step was about to leave the battle.
            if (Data.StateOnHit != null) owner.Ended = false;
            return Follow(Data.StateOnHit, state, nextContext);
        }
        if (!Data.HitsRepeatedly) Hit.AddRange(Touched.Span);
        return StayAround(next, state);
    }

    /// <summary>Hits what the action touches now.</summary>
    /// <param name="nextContext">What the state after the hit is told.</param>
    /// <returns>Whether there was anything.</returns>
    protected abstract bool Collide(EntityState owner, GameState state, out ActionContext nextContext);

    private protected FighterFilter Filter(EntityState owner, GameState state) =>
        new(owner, Data.Targets, state.Find(Context.Command.OwnerId));

    /// <summary>Touches the units in a stretch of the way. The next search already leaves them out.</summary>
    private protected void Sweep(FighterFilter filter, FVector start, FVector direction, FInt width, FInt length, GameState state)
    {
        var found = TargetQueries.UnitsInRectangle(state, filter, start, direction, width, length, Hit.Span);
        Touched.AddRange(found);
        Hit.AddRange(found);
    }

    /// <summary>Cut short, it also leaves the state inside.</summary>
    public override void Exit(GameState state)
    {
        if (Inner is ActionStateInstance inner)
            foreach (var setup in inner.Data.ExitSetups) ExitSetups.Add(setup.Start(state, Context));
        base.Exit(state);
    }
}
