namespace Vorsk.Client;

/// <summary>Why a command had no effect; shown over the hero.</summary>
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
