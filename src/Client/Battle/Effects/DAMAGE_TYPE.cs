namespace Vorsk.Client;

public enum DAMAGE_TYPE
{
    NORMAL,
    CRIT,
    HEAL,
    EFFECTIVE,
    NON_EFFECTIVE,
    MISS,
    BLOCK,
    /// <summary>What poison and the like take bit by bit.</summary>
    TICK,
}
