namespace KelGameLogic;

/// <summary>Picks up the units around the thrower, nearest first, and throws them to the aimed point.</summary>
public sealed class ThrowToPointData : PushEffectData<ThrowToPointState>
{
    /// <summary>Units per second.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }

    [StorageKey("setup_radius")] public FInt Radius { get; init; }

    /// <summary>How many units are tried; some may be too heavy.</summary>
    [StorageKey("max_num_of_throw")] public uint MaxThrows { get; init; }
    [StorageKey("max_num_of_throw_lvl_values")] public SkillProgressionData<uint>? MaxThrowsByLevel { get; init; }

    [StorageKey("collide_flag")] public TargetKind TargetKinds { get; init; }

    /// <summary>Applied for each unit that is heavier than the thrower, in place of its throw.</summary>
    [StorageKey("heavier_than_owner")] public SkillEffectData[] HeavierEffects { get; init; } = [];

    /// <summary>Started where a thrown unit lands.</summary>
    [StorageKey("lighter_than_owner")] public SkillSetupData? LandingSkill { get; init; }

    public FInt SpeedPerStep => SpeedPerStepOrOne(Speed);

    public override IEnumerable<BaseActionData> Children =>
        LandingSkill == null ? HeavierEffects : [.. HeavierEffects, LandingSkill];

    /// <summary>One unit that nothing can move saves all those farther away.</summary>
    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find<UnitState>(context.SourceId) is not { } thrower) return;
        var filter = new RelationFilter(thrower, TargetKinds, state.Find(context.Command.OwnerId));
        uint throwsLeft = MaxThrowsByLevel.At(context.LevelIndex, MaxThrows);
        foreach (var found in TargetQueries.UnitsInCircle(state, filter, thrower.Position.End, Radius))
        {
            if (throwsLeft-- == 0) return;
            var unit = state.Find<UnitState>(found.Id)!;
            if (Resists(unit, state)) return;
            if (Flinches(unit, state, context)) continue;
            if (thrower.Model.Mass >= unit.Model.Mass) Push(state, unit, context);
            else
                foreach (var effect in HeavierEffects)
                    effect.Apply(state, new ActionContext(state, context, unit.Id, unit.Position.Start));
        }
    }

    protected override void Push(GameState state, UnitState target, in ActionContext context)
    {
        var from = context.IsQuickCast ? state.Find(context.SourceId)!.Position.Start : context.TargetPosition;
        var flight = Create(state, target.Entity, context, state.Tag);
        flight.Aim((target.Position.Start - from).Normalized);
        Begin(flight, target, state);
    }
}

public sealed partial class ThrowToPointState : PushEffect
{
    [Dump("targetPos")] FVector targetPosition;

    /// <summary>The unit faces it in flight.</summary>
    [Dump] FVector direction;

    [Dump("originalPos")] FVector startPosition;

    public new ThrowToPointData Data => (ThrowToPointData)base.Data;

    public void Aim(FVector throwDirection)
    {
        direction = throwDirection;
        targetPosition = Context.TargetPosition;
        if (Context.IsQuickCast && Context.Action is { } action)
            targetPosition += direction * action.GetMaxRange(Context.LevelIndex);
    }

    public override StateInstance? Next(GameState state)
    {
        var unit = FindPushed(state);
        var position = unit.Position.Start;
        if (state.Tag == StartStep)
        {
            startPosition = position;
            targetPosition = state.Mission.Map.ClampToMap(position, targetPosition, unit.CollisionRadius);
        }
        UpdateProgress(state);
        var speed = Data.SpeedPerStep;
        var way = targetPosition - position;
        if (speed * speed < way.SqrLength)
        {
            // What a wall has stopped comes down before it.
            if (Progress.Start >= FInt.One) return Land(unit, state);
            unit.MoveTo(position + way.Normalized * speed, direction);
            return this;
        }
        if (way != FVector.Zero) unit.MoveTo(targetPosition, direction);
        return Land(unit, state);
    }

    void UpdateProgress(GameState state)
    {
        uint age = state.Tag - StartStep;
        var steps = FVector.Distance(targetPosition, startPosition) / Data.SpeedPerStep;
        Progress.Start = steps == 0 ? FInt.Zero : age / steps;
        Progress.End = steps == 0 ? FInt.One : (age + 1) / steps;
    }

    StateInstance? Land(UnitState unit, GameState state)
    {
        Data.LandingSkill?.Start(state, Context.FromCommander(state, unit));
        return Owner.CreateDefaultState(state);
    }
}
