namespace KelGameLogic;

/// <summary>Kinds of collision that are switched off for a unit.</summary>
[Flags]
public enum CollisionFlags
{
    None = 0,

    /// <summary>It crosses walls and obstacles.</summary>
    Grid = 1,

    /// <summary>It and other units don't push each other.</summary>
    Models = 2,

    /// <summary>A creep with it can't be aimed at as a foe.</summary>
    SelfCollide = 4,
}
