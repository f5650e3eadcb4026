namespace KelGameLogic;

/// <summary>How a value is compared with a threshold. Any other number never holds.</summary>
public enum CompareOperator
{
    EQUAL = 0,
    GREATER = 1,
    LESS = 2,
    GREATER_EQUAL = 3,
    LESS_EQUAL = 4,
}
