namespace KelGameLogic;

/// <summary>
/// The running AI of one unit. Each phase of its graph keeps the node that it has come to, and goes on from there when
/// it holds again. Nodes choose the target, which lasts until the phase changes.
/// </summary>
public partial class AIInstance : StateItem
{
    const int DefaultPhase = -1;

    /// <summary>More nodes than any sound graph passes in one step. Only one that runs in circles comes so far.</summary>
    const int LongestWalk = 500;

    AIMasterData? graph;

    /// <summary>By phase, the default one first.</summary>
    readonly StepList<AINodeData?> currentNodes = new();

    readonly StepList<AiNodeRuntime> memories = new();
    bool isFaultReported;

    [Dump("StartTag")] public uint StartStep { get; private set; }
    [Dump("MasterData")] uint? GraphId => graph?.Id;
    [Dump] public Entity Owner { get; private set; } = null!;

    /// <summary>The place that the AI has chosen, where it has chosen no object.</summary>
    [Dump] public FVector TargetPos { get; private set; }

    /// <summary>The object that the AI has chosen; 0 for none.</summary>
    [Dump] public uint TargetID { get; private set; }

    /// <summary>-1 for the default phase.</summary>
    [Dump("phaseIndex")] public int PhaseIndex { get; private set; } = DefaultPhase;

    [Dump] public bool IsTargetSet { get; private set; }

    [Dump("CurrentNode")] uint? CurrentNodeId => CurrentNode?.Id;

    /// <summary>Where the phase goes on in the next step that the AI acts in.</summary>
    public AINodeData? CurrentNode
    {
        get => currentNodes[PhaseIndex + 1];
        internal set => currentNodes[PhaseIndex + 1] = value;
    }

    /// <summary>
    /// The object that the nodes of this step hand on: the target at first, then what the last search has found,
    /// even if it only took a position from it.
    /// </summary>
    [Fresh] internal uint HandedId { get; set; }

    /// <summary>The AI that a unit begins with; null for a unit without one.</summary>
    public static AIInstance? Create(GameState state, UnitEntity owner)
    {
        if (owner.AiId == 0) return null;
        if (state.Logic.Data.GetData<AIMasterData>(owner.AiId) is not { } graph)
        {
            LogicLog.Error($"can not find AI {owner.AiId}");
            return null;
        }
        graph.Prepare(state.Logic.Data);
        var ai = state.Pool.Take<AIInstance>();
        ai.Init(owner);
        ai.graph = graph;
        ai.AddPhase(graph.DefaultPhase);
        foreach (var phase in graph.Phases) ai.AddPhase(phase);
        ai.AddMemories(graph);
        return ai;
    }

    void AddPhase(AIPhaseData? phase)
    {
        currentNodes.Add(phase?.Flow?.EntryNode);
        if (phase?.Flow is { } flow) AddMemories(flow);
    }

    protected void Init(Entity owner)
    {
        StartStep = owner.Logic.CurrentStep;
        Owner = owner;
    }

    protected void Begin(AINodeData? entry) => currentNodes.Add(entry);

    /// <summary>Phases with the same flow share its memories.</summary>
    protected void AddMemories(IAINodeTable table)
    {
        foreach (var node in table.Nodes.Values)
            if (MemoryOf(node) == null && node.CreateRuntime(Owner.Logic.Pool) is { } memory) memories.Add(memory);
    }

    public AiNodeRuntime? MemoryOf(AINodeData node)
    {
        foreach (var memory in memories)
            if (memory.Node == node) return memory;
        return null;
    }

    public void SetTarget(uint id, FVector position)
    {
        TargetID = id;
        TargetPos = position;
        IsTargetSet = true;
    }

    public void ClearTarget()
    {
        TargetID = 0;
        TargetPos = FVector.Zero;
        IsTargetSet = false;
    }

    /// <summary>Brings the memories up to date and chooses the phase that runs from the next step on.</summary>
    public virtual void UpdateStep(GameState state)
    {
        UpdateMemories(state);
        int phase = ChoosePhase(state);
        if (phase == PhaseIndex) return;
        PhaseIndex = phase;
        ClearTarget();
    }

    protected void UpdateMemories(GameState state)
    {
        foreach (var memory in memories) memory.Next(state, this);
    }

    int ChoosePhase(GameState state)
    {
        var phases = graph!.Phases;
        for (int i = 0; i < phases.Length; i++)
            if (phases[i].Trigger?.Evaluate(state, this) == true) return i;
        return DefaultPhase;
    }

    /// <summary>Lets the phase go on from its current node, if the owner may act by itself.</summary>
    public void RunAI(GameState state)
    {
        if (Owner is not HeroEntity || IsAutoPlaying(state)) Walk(state, CurrentNode);
    }

    bool IsAutoPlaying(GameState state) =>
        state.Mission.IsLevelRunning
        && state.Find<PlayerState>(Owner.PlayerId) is { IsAutoBattle: true }
        && state.Find<HeroState>(Owner.Id) is { IsDead: false, IsUnselected: false } hero && !hero.HasStatus(StatusKind.SILENCE);

    protected void Walk(GameState state, AINodeData? node)
    {
        HandedId = TargetID;
        for (int length = 0; node != null; length++)
        {
            if (length == LongestWalk)
            {
                ReportFault($"{node.Table} runs in circles at node {node.Id}");
                return;
            }
            Owner.Logic.NodeRun?.Invoke(Owner, node);
            node = node.Run(state, this);
        }
    }

    /// <summary>Only once for each AI, since the next step would meet the same fault.</summary>
    internal void ReportFault(string text)
    {
        if (!isFaultReported) LogicLog.Error(text);
        isFaultReported = true;
    }

    /// <summary>Makes the owner begin an action in the next step, if what it does then gives way.</summary>
    internal void Order(GameState state, uint actionId, uint targetId, FVector targetPosition, bool isQuickCast = false)
    {
        var command = state.Logic.Orders.Get(actionId, Owner, targetId, targetPosition, isQuickCast);
        state.Find(Owner.Id)!.OfferNext(command.CreateFirstState(state, state.Tag + 1), state);
    }
}
