namespace KelGameLogic;

/// <summary>One node of a graph that plays a unit or runs a level.</summary>
[Shared]
public abstract class AINodeData
{
    /// <summary>The node's number within its table.</summary>
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }

    public IAINodeTable? Table { get; private set; }

    /// <summary>The nodes that this one asks or goes on with; 0 for none.</summary>
    public virtual IEnumerable<uint> Links => [];

    /// <summary>Comes once, before any battle uses the table.</summary>
    internal virtual void Prepare(IAINodeTable table)
    {
        Table = table;
        foreach (uint id in Links)
            if (id != 0 && Find(id) == null) LogicLog.Error($"AI node {Id} of {table} leads to node {id}, which is missing");
    }

    /// <summary>Comes once for a node that belongs to a level's script.</summary>
    public virtual void BindLevel(LevelData level) { }

    /// <summary>Does the node's part of this step.</summary>
    /// <returns>The node that goes on within the same step, if any does.</returns>
    public abstract AINodeData? Run(GameState state, AIInstance ai);

    /// <summary>What the node remembers from step to step, if anything.</summary>
    public virtual AiNodeRuntime? CreateRuntime(LogicPool pool) => null;

    /// <summary>Another node of the same table.</summary>
    protected AINodeData? Find(uint id) => id == 0 ? null : Table!.Nodes.GetValueOrDefault(id);
}
