namespace KelGameLogic;

/// <summary>One application of an effect on one unit. It lives in one of the unit's lists.</summary>
public abstract partial class EffectInstance : StateItem, IActionStateContext
{
    [Dump("ActionInstance")] ActionContext context;
    public UnitEntity Owner { get; private set; } = null!;
    [Dump("owner")] string OwnerClass => Owner.GetType().Name;
    [Dump("internalData")] public SkillEffectData Data { get; private set; } = null!;
    [Dump("StartTag")] public uint StartStep { get; protected set; }
    [Dump("IsBuff")] public bool IsBuff { get; protected set; }
    [Dump("IsDebuff")] public bool IsDebuff { get; protected set; }
    [Dump("AllowDuplicate")] public bool AllowDuplicate { get; protected set; }

    public ref ActionContext Context => ref context;

    /// <summary>How many steps the effect lasts in all, as the client shows it; 0 when it has no end of its own.</summary>
    public virtual uint Duration => 0;

    /// <summary>The step from which that counts: for some effects the latest application.</summary>
    public virtual uint LatestStart => StartStep;

    /// <summary>The HP that the effect has taken or given in this step.</summary>
    public virtual uint Amount => 0;

    public virtual void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        Owner = owner;
        context = actionContext;
        Data = data;
        StartStep = startStep;
        IsBuff = data.IsBuff;
        IsDebuff = data.IsDebuff;
        AllowDuplicate = data.AllowDuplicate;
    }

    /// <summary>Advances by one step. A plain effect lasts one step; others set <see cref="StateItem.Ended"/> when their time is
    /// over, before they apply what follows from their end.</summary>
    public virtual void Next(GameState state) => Ended = true;

    /// <summary>The unit that bears the effect, at this step.</summary>
    public UnitState Bearer(GameState state) => state.Find<UnitState>(Owner.Id)!;

    /// <summary>Applies to the bearer what follows from this effect.</summary>
    protected void ApplyToBearer(SkillEffectData? next, GameState state) =>
        next?.Apply(state, Context.FromCommander(state, Bearer(state)));

    /// <summary>
    /// Takes the effect away before its time, as a dispel does. Whoever has changed more than itself puts it right.
    /// </summary>
    public virtual void Remove() => Ended = true;

    /// <summary>
    /// Asked of a present effect of the same class: whether it swallows the newcomer, perhaps taking over its time or value.
    /// </summary>
    public virtual bool Absorbs(EffectInstance newcomer) => true;
}
