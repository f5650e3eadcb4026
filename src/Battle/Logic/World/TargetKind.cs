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
