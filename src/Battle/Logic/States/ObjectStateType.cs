namespace KelGameLogic;

/// <summary>What an object is doing. A lower value outranks a higher one.</summary>
public enum ObjectStateType : uint
{
    INTRODUCTION = 0,
    DIE = 1,
    STAGE_TRANSITION = 2,
    STAGE_FINISH = 3,
    IN_STAGE = 4,
    DISABLED = 5,
    UNBREAKABLE_CASTING = 6,
    UNSELECTED = 7,
    MOVING = 8,
    BREAKABLE_CASTING = 9,
    IDLE = 10,
    AI_AUTO_ATTACK = 11,
    AI_MOVING = 12,
}
