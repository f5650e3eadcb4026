namespace KelGameLogic;

/// <summary>What can be aimed at or hit.</summary>
[Flags]
public enum TargetKind
{
    Empty = 0,
    Hero = 1,
    CreepFriend = 2,
    CreepEnemy = 4,
    Grid = 8,
    Self = 16,
    Anywhere = 32,
}

public static class TargetKinds
{
    /// <summary>Unlike <see cref="Enum.HasFlag"/> it makes no garbage before the code is optimized.</summary>
    public static bool Has(this TargetKind kinds, TargetKind kind) => (kinds & kind) != 0;
}
