namespace KelGameLogic;

/// <summary>The state of an object that an effect holds: stunned, afraid, pushed, pulled, thrown.</summary>
public abstract partial class EffectStateInstance<T> : EntityStateInstance<T>, IEffectState where T : Entity
{
    [Dump("ActionInstance")] ActionContext context;
    [Dump("Data")] public SkillEffectData Data { get; private set; } = null!;
    [Dump("wasMarkedForDispel")] public bool WasMarkedForDispel { get; private set; }
    [Dump("StackedStateData")] public StepList<StackedState> Stacked { get; } = new();

    protected EffectStateInstance() => Type = ObjectStateType.DISABLED;

    public ref ActionContext Context => ref context;

    public virtual void Init(uint startStep, T owner, SkillEffectData data, in ActionContext actionContext)
    {
        Init(startStep, owner);
        Data = data;
        context = actionContext;
    }

    public void MarkForDispel() => WasMarkedForDispel = true;

    public virtual bool HasTimeLeft(GameState state) => false;

    public virtual bool Resumes(IEffectState interrupted) => false;

    public void Record(IEffectState interrupted)
    {
        Stacked.Clear();
        Stacked.Add(new StackedState(interrupted.StartStep, interrupted.Data, interrupted.Context));
        foreach (var earlier in interrupted.Stacked) Stacked.Add(earlier);
    }

    /// <summary>Applies to the owner what follows from this state.</summary>
    protected void ApplyToOwner(SkillEffectData? next, GameState state) =>
        next?.Apply(state, Context.FromCommander(state, state.Find(Owner.Id)!));

    /// <summary>Goes on with the latest state that this one had interrupted, else with the owner's default state.</summary>
    protected StateInstance? ResumeOrDefault(GameState state)
    {
        if (Stacked.Count == 0) return Owner.CreateDefaultState(state);
        int latest = 0;
        for (int i = 1; i < Stacked.Count; i++)
            if (Stacked[i].StartStep > Stacked[latest].StartStep) latest = i;
        var interrupted = Stacked[latest];
        Stacked.RemoveAt(latest);
        if (interrupted.Data.Resume(state, interrupted) is not { } resumed) return Owner.CreateDefaultState(state);
        foreach (var earlier in Stacked) resumed.Stacked.Add(earlier);
        Stacked.Clear();
        return resumed;
    }
}

/// <summary>What all effect states share, whatever the class of their owner.</summary>
public interface IEffectState : IActionStateContext
{
    uint StartStep { get; }
    SkillEffectData Data { get; }
    StepList<StackedState> Stacked { get; }

    /// <summary>Whether the state, cut now, would have held in the next step. Only such states are gone on with later.</summary>
    bool HasTimeLeft(GameState state);

    /// <summary>Whether this state notes the one it cuts, to go on with it afterwards.</summary>
    bool Resumes(IEffectState interrupted);

    void Record(IEffectState interrupted);

    /// <summary>A stun ends at its next turn.</summary>
    void MarkForDispel();
}
