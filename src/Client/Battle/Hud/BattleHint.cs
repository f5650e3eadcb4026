namespace Vorsk.Client;

/// <summary>Why an order came to nothing.</summary>
public enum BattleHint
{
    None = 0,
    HeroStunned = 1,
    SkillIsOnCoolDown = 2,
    Interrupted = 3,
    Reloading = 4,
    IsDisarmed = 5,
    NoTargetInRange = 6,
}
