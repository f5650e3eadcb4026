namespace KelGameLogic;

/// <summary>Where a pull leads: to a place fixed when it begins, or after an object that moves.</summary>
public enum PullMode
{
    ToAimedPoint = 0,
    ToSource = 1,
    ToCaster = 2,
    AfterSource = 3,
    AfterCaster = 4,
}

/// <summary>Drags a unit to a point, or to an object until the two touch.</summary>
public sealed class PullEffectData : PushEffectData<PullState>
{
    /// <summary>Units per second.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }

    [StorageKey("pull_mode")] public PullMode Mode { get; init; }

    /// <summary>Applied to the unit when the pull is over.</summary>
    [StorageKey("follow_up_effect")] public SkillEffectData? FollowUp { get; init; }

    [StorageKey("end_setups")] public SkillSetupData[] EndSetups { get; init; } = [];

    public FInt SpeedPerStep => SpeedPerStepOrOne(Speed);

    public override IEnumerable<BaseActionData> Children => FollowUp == null ? EndSetups : [FollowUp, .. EndSetups];

    protected override void Push(GameState state, UnitState target, in ActionContext context)
    {
        uint pullerId = Mode is PullMode.ToCaster or PullMode.AfterCaster ? context.Command.OwnerId : context.SourceId;
        var puller = state.Find(pullerId);
        if (puller == null && Mode != PullMode.ToAimedPoint) return;
        uint followed = Mode is PullMode.AfterSource or PullMode.AfterCaster ? pullerId : 0;
        var destination = Mode == PullMode.ToAimedPoint ? context.TargetPosition : puller!.Position.End;
        var pull = new ActionContext(state, context, followed, destination);
        Begin(Create(state, target.Entity, pull, state.Tag), target, state);
    }
}

public sealed partial class PullState : PushEffect
{
    /// <summary>Where the unit was before the pull last moved it.</summary>
    FVector lastPosition;

    public new PullEffectData Data => (PullEffectData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        var unit = FindPushed(state);
        var speed = Data.SpeedPerStep;
        var puller = state.Find(Context.TargetId);
        var way = (puller?.Position.End ?? Context.TargetPosition) - unit.Position.End;
        var facing = unit.Facing.Start.NormalizedInside;

        if (puller != null)
        {
            if (way.SqrLength <= FInt.Square(puller.CollisionRadius + unit.CollisionRadius + speed)) return Finish(state);
        }
        else if (way.SqrLength < speed * speed)
        {
            unit.MoveTo(Context.TargetPosition, facing);
            return Finish(state);
        }
        if (IsHeld(unit, speed, state)) return Finish(state);
        lastPosition = unit.Position.End;
        unit.MoveTo(unit.Position.End + way.NormalizedInside * speed, facing);
        return this;
    }

    /// <summary>Whether a wall stops the unit. It would hang there for ever.</summary>
    bool IsHeld(UnitState unit, FInt speed, GameState state) =>
        state.Tag > StartStep && FVector.Distance(unit.Position.Start, lastPosition) < speed / 4;

    StateInstance? Finish(GameState state)
    {
        foreach (var setup in Data.EndSetups) setup.Start(state, Context);
        ApplyToOwner(Data.FollowUp, state);
        return ResumeOrDefault(state);
    }
}
