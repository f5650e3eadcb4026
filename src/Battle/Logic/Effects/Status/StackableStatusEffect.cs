namespace KelGameLogic;

/// <summary>A status that counts how often it was applied, up to a cap. Every application restarts its time.</summary>
public sealed class StackableStatusEffectData : StackableStatusEffectData<StackableStatusEffect>
{
    [StorageKey("modify_stack_enum")] public StackMode Mode { get; init; } = StackMode.AddUpToCap;

    /// <summary>What one application brings. A negative number takes stacks away.</summary>
    [StorageKey("stack_count")] public int StackCount { get; init; } = 1;

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is UnitState target && !Immunity.Blocks(target, Kind)) base.Apply(state, context);
    }
}

/// <summary>What the records of stacks and of their cap have in common.</summary>
public abstract class StackableStatusEffectData<TEffect> : StatusKindEffectData<TEffect> where TEffect : EffectInstance, new()
{
    /// <summary>Milliseconds from the latest application.</summary>
    [StorageKey("reset_duration")] public uint Duration { get; init; }
    [StorageKey("reset_duration_lvl_values")] public SkillProgressionData<uint>? DurationByLevel { get; init; }
    [StorageKey("max_stack")] public uint MaxStack { get; init; }

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(GetDuration(levelIndex)) : null;

    uint GetDuration(int levelIndex) => DurationByLevel.At(levelIndex, Duration);

    public uint GetSteps(int levelIndex)
    {
        uint steps = GameLogicFacade.ToSteps(GetDuration(levelIndex));
        return DurationByLevel == null ? steps : Math.Max(1, steps);
    }
}

public sealed partial class StackableStatusEffect : EffectInstance, IStackedEffect
{
    [Dump("currentStack")] uint currentStack;
    [Dump("latestStartTag")] uint latestStart;

    [Dump("maxStack")] public uint MaxStack { get; private set; }

    public new StackableStatusEffectData Data => (StackableStatusEffectData)base.Data;

    public int StackCount => (int)currentStack;

    public override uint Duration => Data.GetSteps(Context.LevelIndex);

    public override uint LatestStart => latestStart;

    public override void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        base.Init(owner, actionContext, data, startStep);
        latestStart = startStep;
        MaxStack = Data.MaxStack;
        currentStack = Data.Mode.Begin(Data.StackCount, MaxStack);
    }

    public void ChangeCap(GameState state, uint? cap) => MaxStack = cap ?? Data.MaxStack;

    public override void Next(GameState state)
    {
        if (state.Tag + 1 < latestStart + Duration && currentStack != 0) return;
        currentStack = 0;
        Ended = true;
    }

    public override bool Absorbs(EffectInstance newcomer)
    {
        var added = ((StackableStatusEffect)newcomer).Data;
        if (added.Kind != Data.Kind) return true;
        currentStack = added.Mode.Change(currentStack, added.StackCount, MaxStack);
        latestStart = Math.Max(latestStart, newcomer.StartStep);
        return true;
    }
}
