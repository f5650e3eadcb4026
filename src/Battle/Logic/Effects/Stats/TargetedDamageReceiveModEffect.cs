namespace KelGameLogic;

/// <summary>For a time one unit takes more or less damage from one other. Several such marks on a pair multiply.</summary>
public sealed class TargetedDamageReceiveModEffectData : SkillEffectData<TargetedDamageReceiveModEffect>
{
    [StorageKey("duration")] public uint Milliseconds { get; init; }
    [StorageKey("damage_multiplier")] public FInt Factor { get; init; } = FInt.One;

    /// <summary>The commanded unit takes changed damage from the target, instead of the target from it.</summary>
    [StorageKey("reversed")] public bool IsReversed { get; init; }

    protected override uint GetBearerId(in ActionContext context) => IsReversed ? context.Command.OwnerId : context.TargetId;

    public uint GetAttackerId(in ActionContext context) => IsReversed ? context.TargetId : context.Command.OwnerId;

    public override void AddToTarget(GameState state, in ActionContext context, EffectInstance effect) =>
        effect.Bearer(state).TargetModifiers.Add(state, effect);
}

/// <summary>A unit has one such effect. Further applications only add their marks to it.</summary>
public sealed partial class TargetedDamageReceiveModEffect : EffectInstance
{
    [Dump("damageModifierDictionary")] readonly StepList<DamageMark> marks = new();

    public override uint Duration => GameLogicFacade.ToSteps(((TargetedDamageReceiveModEffectData)Data).Milliseconds);

    public override void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        base.Init(owner, actionContext, data, startStep);
        AllowDuplicate = false;
        var record = (TargetedDamageReceiveModEffectData)data;
        marks.Add(new(record.GetAttackerId(actionContext), new(record.Factor, startStep + Duration)));
    }

    public override bool Absorbs(EffectInstance newcomer)
    {
        marks.AddRange(((TargetedDamageReceiveModEffect)newcomer).marks.Span);
        return true;
    }

    public override void Next(GameState state)
    {
        for (int i = marks.Count - 1; i >= 0; i--)
            if (marks[i].Entry.ExpireTag < state.Tag) marks.RemoveAt(i);
        Ended = marks.Count == 0;
    }

    public FInt MultiplierFor(uint attackerId)
    {
        var factor = FInt.One;
        foreach (var mark in marks)
            if (mark.AttackerId == attackerId) factor *= mark.Entry.DamageMod;
        return factor;
    }
}

/// <param name="ExpireTag">The last step in which the factor counts.</param>
public readonly partial record struct DamageModEntry([property: Dump] FInt DamageMod, [property: Dump] uint ExpireTag);

readonly partial record struct DamageMark([property: Dump("id")] uint AttackerId, DamageModEntry Entry)
{
    [Dump("value")] DamageModEntry[] Entries => [Entry];
}
