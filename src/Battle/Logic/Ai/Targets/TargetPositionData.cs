namespace KelGameLogic;

/// <summary>Aims at a fixed place, or at one beside the owner.</summary>
public sealed class TargetPositionData : TargetingNodeData
{
    [StorageKey("target_pos")] public FVector Position { get; init; }

    /// <summary>The position is counted from the owner.</summary>
    [StorageKey("is_local_pos")] public bool IsLocal { get; init; }

    protected override void Choose(GameState state, AIInstance ai, EntityState owner)
    {
        var place = IsLocal ? owner.Position.Start + Position : Position;
        ai.SetTarget(0, state.Mission.Map.ClampToMap(owner.Position.End, place, owner.CollisionRadius));
    }
}

/// <summary>Aims at any place of the field.</summary>
public sealed class TargetRandPositionData : TargetingNodeData
{
    protected override void Choose(GameState state, AIInstance ai, EntityState owner)
    {
        FVector size = state.Mission.Map.Size;
        FInt margin = 1 + owner.CollisionRadius;
        FInt x = Draw(state, size.x, margin), y = Draw(state, size.y, margin);
        ai.SetTarget(0, new FVector(x, y));
    }

    static FInt Draw(GameState state, FInt length, FInt margin) =>
        state.Logic.Random.Next(margin - length / 2, length / 2 - margin);
}
