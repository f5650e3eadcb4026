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

    /// <summary>A unit that can't be controlled can't be slowed either.</summary>
    /// <param name="percent">100 leaves the attribute unchanged.</param>
    public static bool Blocks(UnitState unit, ModifiedAttribute attribute, uint percent) =>
        percent < 100 && attribute is (ModifiedAttribute.ATTACK_SPEED or ModifiedAttribute.MOVE_SPEED)
        && unit.HasStatus(StatusKind.CC_IMMUNE);
}
