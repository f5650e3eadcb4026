namespace KelGameLogic;

/// <summary>Why a command of the player has no effect.</summary>
public enum BattleHintType
{
    None,
    HeroStunned,
    SkillIsOnCoolDown,
    Interrupted,
    Reloading,
    IsDisarmed,
    NoTargetInRange,
}
