namespace KelGameLogic;

/// <summary>What a hit does to one target: the record behind every effect.</summary>
public abstract class SkillEffectData : BaseActionData
{
    readonly Lazy<bool> carriesDamage;

    protected SkillEffectData() =>
        carriesDamage = new(() => IsDamage || Children.Any(child => child is SkillEffectData { IsDamage: true }));

    [StorageKey("is_buff")] public bool IsBuff { get; init; }
    [StorageKey("is_debuff")] public bool IsDebuff { get; init; }
    [StorageKey("allow_duplicate")] public virtual bool AllowDuplicate { get; init; }

    /// <summary>Takes HP from its target.</summary>
    public virtual bool IsDamage => false;

    /// <summary>Starts something that flies, which also happens when the hit misses.</summary>
    public virtual bool IsProjectile => false;

    /// <summary>Whether its target can dodge it, be missed or be out of reach.</summary>
    public virtual bool CanBeAvoided => true;

    /// <summary>
    /// Whether the effect, or one that it leads to directly, takes HP. Invulnerable units are spared all of it.
    /// </summary>
    public bool CarriesDamage => carriesDamage.Value;

    /// <summary>Applies the effect to the context's target.</summary>
    public virtual void Apply(GameState state, in ActionContext context)
    {
        if (CreateInstance(state, context) is { } effect) AddToTarget(state, context, effect);
    }

    /// <summary>A new effect for the target; none when the target is no unit or the effect leaves nothing behind.</summary>
    public virtual EffectInstance? CreateInstance(GameState state, in ActionContext context) => null;

    /// <summary>Puts the effect into the list of its unit where it belongs: as a rule to those on its health.</summary>
    public virtual void AddToTarget(GameState state, in ActionContext context, EffectInstance effect) =>
        effect.Bearer(state).Hp.Add(state, effect);

    /// <summary>The unit that gets the effect: as a rule the target.</summary>
    protected virtual uint GetBearerId(in ActionContext context) => context.TargetId;

    /// <returns>Null when the bearer is no unit.</returns>
    protected TEffect? Create<TEffect>(GameState state, in ActionContext context) where TEffect : EffectInstance, new()
    {
        if (state.Find(GetBearerId(context)) is not UnitState bearer) return null;
        var effect = state.Pool.Take<TEffect>();
        effect.Init(bearer.Entity, context, this, state.Tag);
        return effect;
    }

    /// <summary>Goes on with a state of this record that another crowd-control state had cut short.</summary>
    public virtual EffectStateInstance<UnitEntity>? Resume(GameState state, in StackedState interrupted) => null;
}

/// <summary>The record of effects of one class.</summary>
public abstract class SkillEffectData<TEffect> : SkillEffectData where TEffect : EffectInstance, new()
{
    public override EffectInstance? CreateInstance(GameState state, in ActionContext context) => Create<TEffect>(state, context);
}
