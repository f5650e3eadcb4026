namespace KelGameLogic;

/// <summary>A stat that changes more with every hit. Each hit also starts the time anew.</summary>
public sealed class AttributeStackableSkillEffectData : SkillEffectData
{
    [StorageKey("reset_duration")] public uint Milliseconds { get; init; }
    [StorageKey("max_stack")] public uint MaxStack { get; init; }

    /// <summary>The factor of one stack; 100 leaves the stat unchanged.</summary>
    [StorageKey("percentage")] public uint Percentage { get; init; }

    /// <summary>Added for each stack, in hundredths.</summary>
    [StorageKey("bonus_value")] public FInt Bonus { get; init; }

    /// <summary>The status that counts the stacks.</summary>
    [StorageKey("status_effect_enum")] public StatusKind Status { get; init; }

    [StorageKey("attribute_enum")] public ModifiedAttribute Attribute { get; init; }

    /// <summary>The cap of the first application holds.</summary>
    [StorageKey("is_taking_last_max_cap")] public bool KeepsCap { get; init; }

    [StorageKey("cast_on_self")] public bool CastOnSelf { get; init; }
    [StorageKey("reset_duration_lvl_values")] public SkillProgressionData<uint>? MillisecondsByLevel { get; init; }
    [StorageKey("percentage_lvl_values")] public SkillProgressionData<uint>? PercentageByLevel { get; init; }
    [StorageKey("bonus_value_lvl_values")] public SkillProgressionData<FInt>? BonusByLevel { get; init; }
    [StorageKey("modify_stack_enum")] public StackMode Mode { get; init; } = StackMode.AddUpToCap;
    [StorageKey("stack_count")] public int StackCount { get; init; } = 1;

    public uint GetPercentage(int levelIndex) => PercentageByLevel.At(levelIndex, Percentage);

    public FInt GetBonus(int levelIndex) => BonusByLevel.At(levelIndex, Bonus);

    public uint GetDuration(int levelIndex) => MillisecondsByLevel is { Values.Length: > 0 }
        ? GameLogicFacade.ToOneOrMoreSteps(MillisecondsByLevel.At(levelIndex, 0u))
        : GameLogicFacade.ToSteps(Milliseconds);

    /// <summary>One effect changes the stat, a second one counts the stacks for the status.</summary>
    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(CastOnSelf ? context.SourceId : context.TargetId) is not UnitState unit) return;
        if (Immunity.Blocks(unit, Status) || (IsSlowing(context.LevelIndex) && Immunity.BlocksSlowing(unit))) return;
        if (Attribute.ToStat() is { } stat) unit.Stats.Add(state, stat, Create(state, unit, context, isStackReference: false));
        if (state.Find(context.SourceId) is UnitState)
            unit.AddStatus(state, Status, Create(state, unit, context, isStackReference: true), context.SourceId);
    }

    bool IsSlowing(int levelIndex) =>
        Attribute is ModifiedAttribute.ATTACK_SPEED or ModifiedAttribute.MOVE_SPEED && GetPercentage(levelIndex) < 100;

    AttributeStackableEffect Create(GameState state, UnitState unit, in ActionContext context, bool isStackReference)
    {
        var effect = state.Pool.Take<AttributeStackableEffect>();
        effect.Init(unit.Entity, context, this, state.Tag, isStackReference);
        return effect;
    }

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Duration => DescriptionText.Seconds(MillisecondsByLevel.At(levelIndex, Milliseconds)),
        DescriptionVariableType.Percent => DescriptionText.Percent(GetPercentage(levelIndex)),
        DescriptionVariableType.BonusValue => "+" + DescriptionText.Whole(GetBonus(levelIndex).ToUInt()),
        _ => null,
    };
}

public sealed partial class AttributeStackableEffect : ValueEffectInstance, IStackedEffect
{
    [Dump("latestStartTag")] uint latestStart;

    [Dump] public uint CurrentStack { get; private set; }
    [Dump] public uint MaxStack { get; private set; }

    /// <summary>The effect changes nothing and only counts.</summary>
    [Dump] public bool IsForStackReference { get; private set; }

    public int StackCount => (int)CurrentStack;

    public override uint Duration => Record.GetDuration(Context.LevelIndex);

    public override uint LatestStart => latestStart;

    AttributeStackableSkillEffectData Record => (AttributeStackableSkillEffectData)Data;

    public void Init(UnitEntity owner, in ActionContext context, AttributeStackableSkillEffectData data, uint startStep,
        bool isStackReference)
    {
        Init(owner, context, data, startStep);
        AllowDuplicate = false;
        latestStart = startStep;
        IsForStackReference = isStackReference;
        MaxStack = data.MaxStack;
        CurrentStack = data.Mode.Begin(data.StackCount, MaxStack);
        Change = StatChange.ByPercent(data.GetPercentage(context.LevelIndex));
    }

    /// <summary>The effect that counts is asked, and hands the cap on to the one that changes the stat.</summary>
    public void ChangeCap(GameState state, uint? cap)
    {
        MaxStack = cap ?? Record.MaxStack;
        if (!IsForStackReference || Record.Attribute.ToStat() is not { } stat
            || Bearer(state).Stats.EffectsOn(stat) is not { } list)
            return;
        foreach (var effect in list.Items)
            if (effect is AttributeStackableEffect change && change.Record.Status == Record.Status) change.ChangeCap(state, cap);
    }

    public override void Next(GameState state)
    {
        if (state.Tag + 1 < latestStart + Duration && CurrentStack != 0) return;
        Ended = true;
        Change = Change with { Factor = FInt.One };
    }

    /// <summary>Effects of another status or stat are lost: a list carries one kind of stacks.</summary>
    public override bool Absorbs(EffectInstance newcomer)
    {
        var added = ((AttributeStackableEffect)newcomer).Record;
        if (added.Status != Record.Status || added.Attribute != Record.Attribute) return true;

        if (!added.KeepsCap) MaxStack = added.MaxStack;
        CurrentStack = added.Mode.Change(CurrentStack, added.StackCount, MaxStack);

        int level = Context.LevelIndex;
        Change = new(
            FInt.Pow((FInt)Record.GetPercentage(level) / 100, (int)CurrentStack),
            Record.GetBonus(level) / 100 * CurrentStack);
        latestStart = Math.Max(latestStart, newcomer.StartStep);
        return true;
    }
}
