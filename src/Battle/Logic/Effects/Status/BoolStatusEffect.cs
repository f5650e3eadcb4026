namespace KelGameLogic;

/// <summary>Gives the target a status for a while, or takes away all that it has of this kind.</summary>
public sealed class BoolStatusEffectData : StatusKindEffectData<BoolStatusEffect>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? DurationByLevel { get; init; }
    [StorageKey("add_status")] public bool AddsStatus { get; init; }

    /// <summary>Applied at once, even to an immune target, and again when the status ends.</summary>
    [StorageKey("follow_up_effect")] public SkillEffectData? FollowUp { get; init; }

    public override IEnumerable<BaseActionData> Children => Present(FollowUp);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(GetDuration(levelIndex)) : null;

    uint GetDuration(int levelIndex) => DurationByLevel.At(levelIndex, Duration);

    public uint GetSteps(int levelIndex) => GameLogicFacade.ToOneOrMoreSteps(GetDuration(levelIndex));

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target) return;
        if (!AddsStatus) target.ClearStatus(Kind);
        else if (!Immunity.Blocks(target, Kind)) base.Apply(state, context);
        FollowUp?.Apply(state, context.FromCommander(state, target.Id, target.Position.End));
    }
}

public sealed partial class BoolStatusEffect : EffectInstance
{
    [Dump("durationInTag")] uint steps;

    public new BoolStatusEffectData Data => (BoolStatusEffectData)base.Data;

    public override uint Duration => steps;

    public override void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        base.Init(owner, actionContext, data, startStep);
        steps = Data.GetSteps(Context.LevelIndex);
    }

    public override void Next(GameState state)
    {
        if (state.Tag + 1 < StartStep + steps) return;
        Remove();
        if (Data.FollowUp is not { } followUp) return;
        var bearer = Bearer(state);
        var context = Context.FromCommander(state, bearer);
        context.AttackData = bearer.GetAttackData(state);
        followUp.Apply(state, context);
    }

    public override void Remove()
    {
        base.Remove();
        if (Data.Kind == StatusKind.TAUNTED) Bearer(Owner.Logic.Current).TaunterId = 0;
    }

    /// <summary>The status lasts from the earlier start to the later end of the two.</summary>
    public override bool Absorbs(EffectInstance newcomer)
    {
        uint newEnd = newcomer.StartStep + ((BoolStatusEffect)newcomer).Data.GetSteps(Context.LevelIndex);
        uint end = Math.Max(StartStep + steps, newEnd);
        StartStep = Math.Min(StartStep, newcomer.StartStep);
        steps = end - StartStep;
        return true;
    }
}
