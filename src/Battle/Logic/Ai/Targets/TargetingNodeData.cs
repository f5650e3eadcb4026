namespace KelGameLogic;

/// <summary>A node that chooses whom or what the AI acts against. The graph goes on within the same step.</summary>
public abstract class TargetingNodeData : AINodeData
{
    [StorageKey("next_node"), NodeReference] public uint NextNodeId { get; init; }

    public override IEnumerable<uint> Links => [NextNodeId];

    public sealed override AINodeData? Run(GameState state, AIInstance ai)
    {
        if (state.Find(ai.Owner.Id) is not { } owner) return null;
        Choose(state, ai, owner);
        return Follower(ai);
    }

    protected abstract void Choose(GameState state, AIInstance ai, EntityState owner);

    protected virtual AINodeData? Follower(AIInstance ai) => Find(NextNodeId);
}
