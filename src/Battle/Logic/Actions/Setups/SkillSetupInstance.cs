namespace KelGameLogic;

/// <summary>One execution of a set-up. It finds its targets and is then only read by the client.</summary>
public abstract partial class SkillSetupInstance : StateItem
{
    ActionContext context;

    public SkillSetupData Data { get; private set; } = null!;
    public ref ActionContext Context => ref context;

    /// <summary>The units that were left unharmed.</summary>
    public StepMap<uint, HitResultKind> Avoided { get; } = new();

    public void Init(SkillSetupData data, in ActionContext actionContext)
    {
        Data = data;
        context = actionContext;
    }

    public abstract void Begin(GameState state);

    /// <summary>The object that the hit comes from. From now on its present numbers count.</summary>
    protected EntityState? TakeSource(GameState state)
    {
        context = new ActionContext(state, context, context.TargetId, context.TargetPosition);
        return state.Find(context.SourceId);
    }

    /// <param name="told">The position that the effects are told; null for where the target stands.</param>
    protected void ApplyEffects(GameState state, uint targetId, FVector? told = null) =>
        Data.ApplyEffects(state, Aim(state, targetId, told), Avoided);

    protected void ApplyEffect(GameState state, SkillEffectData effect, uint targetId, FVector? told = null) =>
        Data.ApplyEffect(state, Aim(state, targetId, told), effect, Avoided);

    ActionContext Aim(GameState state, uint targetId, FVector? told) =>
        context with { TargetId = targetId, TargetPosition = told ?? state.Find(targetId)!.Position.Start };

    protected void StartFollowUps(GameState state)
    {
        foreach (var setup in Data.FollowUps) setup.Start(state, context);
    }
}
