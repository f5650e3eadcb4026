namespace KelGameLogic;

/// <summary>A node of an AI's or a level's script.</summary>
[Shared]
public abstract class AINodeData
{
    const uint PhaseIdStride = 10000;

    /// <summary>The node's number within its table.</summary>
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }

    /// <summary>The node's number within the whole AI.</summary>
    public uint UniqueId { get; private set; }

    public IAINodeTable? Table { get; private set; }

    /// <summary>Belongs to the preparation of the table, before any battle uses it.</summary>
    public void Prepare(uint phase, IAINodeTable table)
    {
        UniqueId = Id + phase * PhaseIdStride;
        Table = table;
    }

    public virtual void BindLevel(LevelData level) { }

    public abstract void Run(GameState state, Entity owner, uint targetId);

    /// <summary>What the node remembers from step to step, if anything.</summary>
    public virtual AiNodeRuntime? CreateRuntime(GameState state, Entity owner) => null;
}

/// <summary>A node that asks a question and goes on by the answer.</summary>
public abstract class TriggerNodeData : AINodeData
{
    public abstract bool Evaluate(GameState state, Entity owner);
}

/// <summary>The memory of one node.</summary>
public abstract partial class AiNodeRuntime : StateItem
{
    public Entity Owner { get; private set; } = null!;

    public void Init(Entity owner) => Owner = owner;

    public abstract void UpdateStep(GameState state);
}
