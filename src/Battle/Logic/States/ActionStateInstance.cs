namespace KelGameLogic;

/// <summary>
/// A state that an action put its owner into. It starts the set-ups of its record when it begins, ends or is cut.
/// </summary>
public abstract partial class ActionStateInstance : StateInstance, IActionStateContext
{
    [Dump("actionInstance")] ActionContext context;
    public Entity Owner { get; private set; } = null!;
    [Dump("owner")] string OwnerClass => Owner.GetType().Name;
    [Dump("internalData")] public ActionStateData Data { get; private set; } = null!;
    [Dump("IsFirstStateOfAction")] public bool IsFirstState { get; private set; }
    [Dump("EndTag")] public uint EndStep { get; set; }

    [Fresh] bool isBeingCut;

    public bool DidEnter { get; protected set; }
    public bool DidEnd { get; private set; }
    public bool DidExit { get; private set; }

    /// <summary>The set-ups started in this step.</summary>
    [Fresh] public StepList<SkillSetupInstance> EnterSetups { get; } = new();
    [Fresh] public StepList<SkillSetupInstance> EndSetups { get; } = new();
    [Fresh] public StepList<SkillSetupInstance> ExitSetups { get; } = new();

    public ref ActionContext Context => ref context;
    public uint ActionId => context.ActionId;

    public virtual void Init(uint startStep, Entity owner, in ActionContext actionContext, ActionStateData data,
        bool isFirstState)
    {
        StartStep = startStep;
        Owner = owner;
        context = actionContext;
        Data = data;
        Type = data.StateType;
        IsFirstState = isFirstState;
    }

    /// <summary>Runs once, in the step in which the state begins.</summary>
    public void Enter(GameState state)
    {
        if (state.Tag == StartStep)
        {
            if (IsFirstState && context.ExeTag == StartStep)
            {
                state.Post(LogicEventType.OnActionStart, context, context.TargetId);
                state.Statistics?.AddAction(ActionId, Owner.Id, state.Tag);
            }
            Start(Data.EnterSetups, state, context, EnterSetups);
        }
        DidEnter = true;
    }

    public void End(GameState state) => End(state, context);

    /// <summary>Ends with another target than the state's own.</summary>
    public void End(GameState state, uint targetId, FVector targetPosition) =>
        End(state, new ActionContext(state, context, targetId, targetPosition));

    void End(GameState state, in ActionContext endContext)
    {
        EndStep = state.Tag;
        Start(Data.EndSetups, state, endContext, EndSetups);
        DidEnd = true;
    }

    public virtual void Exit(GameState state)
    {
        Start(Data.ExitSetups, state, context, ExitSetups);
        DidExit = true;
    }

    static void Start(SkillSetupData[] setups, GameState state, in ActionContext context, StepList<SkillSetupInstance> started)
    {
        foreach (var setup in setups) started.Add(setup.Start(state, context));
    }

    /// <summary>What the owner does once this state has ended.</summary>
    public virtual StateInstance? StateAfterEnd(GameState state) => Owner.CreateDefaultState(state);

    /// <summary>The action goes on with this record; without one its owner does what it does by itself.</summary>
    protected StateInstance? Follow(ActionStateData? next, GameState state) => Follow(next, state, context);

    protected StateInstance? Follow(ActionStateData? next, GameState state, in ActionContext nextContext) =>
        next?.CreateState(state.Tag + 1, Owner, nextContext, isFirstState: false) ?? Owner.CreateDefaultState(state);

    public override void Interrupt(GameState state)
    {
        // What the action starts as it is cut may hold its own unit, which cuts it again.
        if (isBeingCut) return;
        isBeingCut = true;
        state.Post(LogicEventType.OnActionInterrupted, context, context.TargetId);
        Exit(state);
        isBeingCut = false;
    }

    public override bool IsFinished(GameState state) => state.Tag == EndStep;

    /// <summary>One basic attack of a hero never cuts another.</summary>
    public override bool CanBeReplacedBy(StateInstance? other)
    {
        if (Owner is HeroEntity && other is ActionStateInstance action
            && Owner.Logic.Current.Find<HeroState>(Owner.Id) is { } hero
            && hero.IsAutoAttack(ActionId) && hero.IsAutoAttack(action.ActionId)) return false;
        return base.CanBeReplacedBy(other);
    }

    public override bool IsSameState(StateInstance? other) =>
        base.IsSameState(other) && other is ActionStateInstance action
        && action.Data == Data && action.context.Command.SameAs(context.Command);
}
