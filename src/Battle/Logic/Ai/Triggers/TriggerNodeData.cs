namespace KelGameLogic;

/// <summary>A node that asks a question and goes on by the answer.</summary>
public abstract class TriggerNodeData : AINodeData
{
    [StorageKey("positive_trigger"), NodeReference] public uint PositiveNodeId { get; init; }
    [StorageKey("negative_trigger"), NodeReference] public uint NegativeNodeId { get; init; }

    public override IEnumerable<uint> Links => [PositiveNodeId, NegativeNodeId];

    /// <summary>Whether the condition holds. It changes nothing, so that a display can ask too.</summary>
    public abstract bool Holds(GameState state, AIInstance ai);

    /// <summary>The same for the AI itself, which uses up what the node has counted or waited for.</summary>
    public virtual bool Evaluate(GameState state, AIInstance ai) => Holds(state, ai);

    public override AINodeData? Run(GameState state, AIInstance ai) =>
        Find(Evaluate(state, ai) ? PositiveNodeId : NegativeNodeId);

    public static bool Compare<T>(CompareOperator comparison, T value, T threshold) where T : struct, IComparable<T>
    {
        int order = value.CompareTo(threshold);
        return comparison switch
        {
            CompareOperator.EQUAL => order == 0,
            CompareOperator.GREATER => order > 0,
            CompareOperator.LESS => order < 0,
            CompareOperator.GREATER_EQUAL => order >= 0,
            CompareOperator.LESS_EQUAL => order <= 0,
            _ => false,
        };
    }
}

/// <summary>A condition that remembers something from step to step.</summary>
public abstract class TriggerNodeData<TMemory> : TriggerNodeData where TMemory : AiNodeRuntime, new()
{
    public sealed override AiNodeRuntime CreateRuntime(LogicPool pool)
    {
        var memory = pool.Take<TMemory>();
        memory.Init(this);
        return memory;
    }

    public sealed override bool Holds(GameState state, AIInstance ai) =>
        ai.MemoryOf(this) is TMemory memory && Holds(state, ai, memory);

    public sealed override bool Evaluate(GameState state, AIInstance ai)
    {
        if (ai.MemoryOf(this) is not TMemory memory) return false;
        bool holds = Holds(state, ai, memory);
        Remember(state, memory, holds);
        return holds;
    }

    protected abstract bool Holds(GameState state, AIInstance ai, TMemory memory);

    protected virtual void Remember(GameState state, TMemory memory, bool held) { }
}
