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

/// <summary>Aims at any place of the field to which a hero finds a way: nobody hides behind shut gates.</summary>
public sealed class TargetRandPositionData : TargetingNodeData
{
    const int MostDraws = 20;

    protected override void Choose(GameState state, AIInstance ai, EntityState owner)
    {
        FVector size = state.Mission.Map.Size;
        FInt margin = 1 + owner.CollisionRadius;
        FVector place;
        int draws = 0;
        do place = new(Draw(state, size.x, margin), Draw(state, size.y, margin));
        while (++draws < MostDraws && !IsInReach(place, state));
        ai.SetTarget(0, place);
    }

    static bool IsInReach(FVector place, GameState state)
    {
        foreach (var player in state.Logic.Players)
            if (state.Find<PlayerState>(player.Id)?.SelectedHero(state) is { IsDead: false } hero && state.HasWay(hero, place))
                return true;
        return false;
    }

    static FInt Draw(GameState state, FInt length, FInt margin) =>
        state.Logic.Random.Next(margin - length / 2, length / 2 - margin);
}
