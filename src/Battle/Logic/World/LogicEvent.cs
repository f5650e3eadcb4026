namespace KelGameLogic;

/// <summary>Something that an action or effect did. Several types can be asked for at once.</summary>
[Flags]
public enum LogicEventType
{
    None = 0,
    OnActionStart = 1,
    OnActionInterrupted = 2,
    OnActionDoDamage = 4,
    OnReceiveDamage = 8,
    OnActionKill = 16,
    DeductResource = 32,
    OnCastEnd = 64,
    OnNoDamageDeal = 128,
    CustomRefundTrigger = 256,
    OnGeneralTrigger = 512,
    Tutorial_Waypoint1Reached = 1024,
    Tutorial_Waypoint2Reached = 2048,
    Tutorial_Waypoint3Reached = 4096,
    Tutorial_StartAttack = 8192,
    Tutorial_StopAttack = 16384,
    Tutorial_StartSkill = 32768,
    Tutorial_StopSkill = 65536,
    Tutorial_StartUltiSkill = 131072,
    Tutorial_StopUltiSkill = 262144,
    Tutorial_StartSwap = 524288,
    Tutorial_StopMovement = 1048576,
    Tutorial_StartDodge = 2097152,
    Tutorial_StopDodge = 4194304,
    OnTimeOut_Victory = 16777216,
    OnTimeOut_Defeat = 33554432,
    OnTimeOut_Tie = 67108864,
    OnBlockUltiCharge = 134217728,
}

/// <param name="TargetId">The object that the event concerns, for example the damaged unit.</param>
public readonly record struct LogicEvent(LogicEventType Type, ActionContext Context, uint TargetId);
