namespace KelGameLogic;

/// <summary>The class of a unit, which decides the class factor of damage.</summary>
public enum ModelType
{
    STRENGTH = 0,
    SPEED = 1,
    WISDOM = 2,
    ALL_ROUND = 3,
}
