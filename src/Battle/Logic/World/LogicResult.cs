namespace KelGameLogic;

public enum LogicResult
{
    LOGIC_RESULT_ERROR = -1,
    LOGIC_RESULT_FAILED = 0,
    LOGIC_RESULT_1_STAR = 1,
    LOGIC_RESULT_2_STAR = 2,
    LOGIC_RESULT_3_STAR = 3,
}

/// <summary>How a battle ended, as the report tells it.</summary>
public enum BattleOutcome
{
    STARS_3 = 3,
    STARS_2 = 2,
    STARS_1 = 1,
    TIME_OUT = 0,
    FAIL = -1,
    GIVE_UP = -2,
}
