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

    /// <summary>Who has no luck stays where he is.</summary>
    protected override void Choose(GameState state, AIInstance ai, EntityState owner)
    {
        FVector size = state.Mission.Map.Size;
        FInt margin = 1 + owner.CollisionRadius;
        for (int i = 0; i < MostDraws; i++)
        {
            var place = new FVector(Draw(state, size.x, margin), Draw(state, size.y, margin));
            if (!IsInReach(place, owner, state)) continue;
            ai.SetTarget(0, place);
            return;
        }
        ai.SetTarget(0, owner.Position.End);
    }

    /// <summary>While no hero stands, the next one is expected on the owner's side.</summary>
    static bool IsInReach(FVector place, EntityState owner, GameState state)
    {
        bool isAnyStanding = false;
        foreach (var player in state.Logic.Players)
        {
            if (state.Find<PlayerState>(player.Id)?.SelectedHero(state) is not { IsDead: false } hero) continue;
            if (state.HasWay(hero, place)) return true;
            isAnyStanding = true;
        }
        return !isAnyStanding && state.HasWay(owner, place);
    }

    static FInt Draw(GameState state, FInt length, FInt margin) =>
        state.Logic.Random.Next(margin - length / 2, length / 2 - margin);
}
