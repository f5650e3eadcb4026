namespace KelGameLogic;

/// <summary>A node of an AI's or a level's script.</summary>
[Shared]
public abstract class AINodeData
{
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
