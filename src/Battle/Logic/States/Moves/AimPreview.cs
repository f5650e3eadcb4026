namespace KelGameLogic;

/// <summary>A dash; its length may depend on the action's level.</summary>
public interface IAimedMove
{
    FInt DistanceForLevel(int levelIndex);
}

/// <summary>Tells where a dash would end, for the player who aims it and for those who are warned of it.</summary>
public static class AimPreview
{
    /// <param name="from">Where the dash would begin.</param>
    /// <param name="aim">Any point in its direction.</param>
    public static FVector EndOf(IAimedMove move, int levelIndex, GameState state, EntityState owner, FVector from, FVector aim)
    {
        var end = from + (aim - from).Normalized * move.DistanceForLevel(levelIndex);
        return state.Mission.Map.ClampToMap(from, end, owner.HitRadius);
    }
}
