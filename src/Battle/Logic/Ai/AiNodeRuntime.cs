namespace KelGameLogic;

/// <summary>The memory of one node in one running AI.</summary>
public abstract partial class AiNodeRuntime : StateItem
{
    public AINodeData Node { get; private set; } = null!;

    public void Init(AINodeData node) => Node = node;

    /// <summary>Takes in what the step before has brought.</summary>
    public virtual void Next(GameState state, AIInstance ai) { }
}

/// <summary>A node's memory with the node under its own class.</summary>
public abstract partial class DataAiNodeRuntime<T> : AiNodeRuntime where T : AINodeData
{
    protected new T Node => (T)base.Node;
}
