namespace KelGameLogic;

/// <summary>The record of an effect that takes HP once. Any number of hits count side by side.</summary>
public abstract class DamageEffectData<TEffect> : SkillEffectData<TEffect> where TEffect : DamageEffect, new()
{
    /// <summary>The hit charges nobody's ultimate.</summary>
    [StorageKey("block_ulti_charge")] public bool BlocksUltimateCharge { get; init; }

    public override bool IsDamage => true;
}

/// <summary>How a hit went, as the client shows it.</summary>
public enum HitResult
{
    Normal = 1,
    Critical = 2,
    Effective = 3,
    NonEffective = 4,
}

public abstract partial class DamageEffect : EffectInstance
{
    [Dump("logDamage")] public uint Damage { get; protected set; }
    public HitResult HitResult { get; protected set; } = HitResult.Normal;

    public override uint Amount => Damage;

    public override void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        base.Init(owner, actionContext, data, startStep);
        AllowDuplicate = true;
    }

    public sealed override void Next(GameState state)
    {
        Ended = true;
        if (state.Tag == StartStep) Strike(state);
    }

    protected abstract void Strike(GameState state);

    /// <summary>No hit takes more than the unit and the game allow.</summary>
    protected static uint Cap(GameState state, UnitState target, uint damage) =>
        Math.Min(damage, Math.Min(target.Stats.DamageCap, state.Logic.GameData.MaxDamage));
}
