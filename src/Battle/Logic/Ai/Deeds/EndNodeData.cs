namespace KelGameLogic;

/// <summary>
/// A node that does something and ends the AI's step. Its follower goes on in the next one; without a follower it runs again.
/// </summary>
public abstract class EndNodeData : AINodeData
{
    [StorageKey("next_node"), NodeReference] public uint NextNodeId { get; init; }

    public override IEnumerable<uint> Links => [NextNodeId];

    protected abstract void Act(GameState state, AIInstance ai);

    public override AINodeData? Run(GameState state, AIInstance ai)
    {
        Act(state, ai);
        if (Find(NextNodeId) is { } next) ai.CurrentNode = next;
        return null;
    }
}

/// <summary>Waits for one step.</summary>
public sealed class EmptyActionNodeData : EndNodeData
{
    protected override void Act(GameState state, AIInstance ai) { }
}
