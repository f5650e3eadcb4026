namespace KelGameLogic;

/// <summary>Marks the ground where a skill is going to land.</summary>
public sealed class IndicatorEffectData : SkillEffectData
{
    /// <summary>What is going to land.</summary>
    [StorageKey("setup_data")] public SkillSetupData? Setup { get; init; }

    /// <summary>Milliseconds in which the mark appears, then fills, then fades.</summary>
    [StorageKey("background_scale_ms")] public uint AppearTime { get; init; }
    [StorageKey("fill_scale_ms")] public uint FillTime { get; init; }
    [StorageKey("hold_ms")] public uint FadeTime { get; init; } = 500;

    /// <summary>Units per second of what flies there; with it the distance decides how long the mark takes to fill.</summary>
    [StorageKey("travel_speed")] public FInt TravelSpeed { get; init; }

    public uint DisplaySteps => GameLogicFacade.ToSteps(AppearTime + FillTime + FadeTime);

    /// <summary>Whoever dodges as a blow begins is still told where it lands.</summary>
    public override bool CanBeAvoided => false;

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(Setup)];

    public override void Apply(GameState state, in ActionContext context)
    {
        if (Setup == null || state.Find(context.SourceId) is not { } caster) return;
        var cause = new ActionContext(state, context, context.TargetId, context.TargetPosition);
        state.AddObject(new IndicatorEntity(caster.Entity, state.NextObjectId(), this, FVector.Zero, cause, Setup, FVector.Up));
    }
}

/// <summary>The mark while it is shown.</summary>
public sealed partial class IndicatorState : EntityStateInstance<IndicatorEntity>
{
    ActionContext context;

    /// <summary>How long the skill takes to land, for the client.</summary>
    public uint DurationSteps { get; private set; }

    public IndicatorState() => Type = ObjectStateType.IDLE;

    public ref readonly ActionContext Context => ref context;

    public void Init(uint startStep, IndicatorEntity owner, in ActionContext actionContext)
    {
        Init(startStep, owner);
        context = actionContext;
    }

    public override StateInstance? Next(GameState state)
    {
        context.NoteTargetPoint(state);
        if (state.Tag == StartStep) DurationSteps = GameLogicFacade.ToSteps(TimeToLand(state));
        if (state.Tag <= StartStep) return this;
        return state.Tag - StartStep <= Owner.Data.DisplaySteps && IsCasterAble(state) ? this : Owner.CreateDefaultState(state);
    }

    uint TimeToLand(GameState state)
    {
        if (state.Find(context.Command.OwnerId) is not { } caster) return 0;
        if (Owner.Data.TravelSpeed == 0) return Owner.Data.AppearTime + Owner.Data.FillTime;
        var end = state.Find(context.TargetId)?.Position.End ?? context.TargetPosition;
        return (FVector.Distance(end, caster.Position.End) / Owner.Data.TravelSpeed * 1000).ToUInt();
    }

    /// <summary>Who dies or is held doesn't finish the skill.</summary>
    bool IsCasterAble(GameState state) =>
        state.Find(context.SourceId) is not (null or UnitState { IsDead: true } or UnitState { IsDisabled: true });
}
