namespace KelGameLogic;

/// <summary>Goes on by the statuses of the target or of the unit that hits it.</summary>
public sealed class BoolTriggerData : ChoiceEffectData
{
    [StorageKey("bool_status_effect_enum")] public StatusKind Kind { get; init; }

    /// <summary>One of these is enough for a unit without the first status.</summary>
    [StorageKey("or_status_effect_enum")] public StatusKind[] OrKinds { get; init; } = [];

    /// <summary>All of these are needed besides the first status.</summary>
    [StorageKey("and_status_effect_enum")] public StatusKind[] AndKinds { get; init; } = [];
    [StorageKey("is_checking_target")] public bool ChecksTarget { get; init; }
    [StorageKey("true_setups")] public SkillSetupData[] SetupsWhenTrue { get; init; } = [];
    [StorageKey("false_setups")] public SkillSetupData[] SetupsWhenFalse { get; init; } = [];

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. SetupsWhenTrue, .. SetupsWhenFalse];

    protected override uint GetBearerId(in ActionContext context) => ChecksTarget ? context.TargetId : context.Command.OwnerId;

    public override EffectInstance? CreateInstance(GameState state, in ActionContext context) =>
        Create<BoolTriggerEffect>(state, context);

    public bool Holds(UnitState unit)
    {
        bool hasFirst = unit.HasStatus(Kind);
        foreach (var kind in hasFirst ? AndKinds : OrKinds)
            if (unit.HasStatus(kind) != hasFirst) return !hasFirst;
        return hasFirst;
    }
}

public sealed partial class BoolTriggerEffect : TestEffect
{
    public new BoolTriggerData Data => (BoolTriggerData)base.Data;

    public override void Next(GameState state)
    {
        Ended = true;
        var unit = Bearer(state);
        bool holds = Data.Holds(unit);
        var next = Context.FromCommander(state, Context.TargetId, unit.Position.Start);
        Data.Follow(state, next, holds);
        Start(state, next, holds ? Data.SetupsWhenTrue : Data.SetupsWhenFalse);
    }
}
