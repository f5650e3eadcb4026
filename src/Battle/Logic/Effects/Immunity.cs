namespace KelGameLogic;

/// <summary>What units can't be hit with.</summary>
public static class Immunity
{
    public static bool Blocks(UnitState unit, StatusKind status) => status switch
    {
        StatusKind.TAUNTED or StatusKind.SILENCE or StatusKind.HYPNOTIZED => unit.HasStatus(StatusKind.CC_IMMUNE),
        StatusKind.CHILL => unit.HasStatus(StatusKind.CHILL_IMMUNE),
        _ => false,
    };

    /// <summary>A unit that can't be controlled can't be slowed either, neither its steps nor its blows.</summary>
    public static bool BlocksSlowing(UnitState unit) => unit.HasStatus(StatusKind.CC_IMMUNE);
}
