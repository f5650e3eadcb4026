using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The face of an action's button: shows whether the action can be used, and decides whether a press may cast it.
/// </summary>
public abstract class ActiveSkillUIHandler : InterfaceComponent
{
    /// <summary>The hero can't act at all.</summary>
    [NotAuthored] public bool IsDisabled { get; protected set; }
    [NotAuthored] public bool IsCoolingDown { get; protected set; }
    [NotAuthored] public bool IsDisarmed { get; private set; }

    public abstract bool IsAvailable { get; }

    /// <summary>Every frame.</summary>
    public abstract void UpdatePerFrame(ActionResource? resource, HeroState hero, GameState state, float percent);

    /// <summary>May a cast start now? If not, the hero says why.</summary>
    public bool TryCast()
    {
        if (ClientManager.Instance is not { IsInputPaused: false, CurrentSelectedHeroState: not null }) return false;
        var hint = IsDisabled ? BattleHintType.HeroStunned
            : IsCoolingDown ? BattleHintType.SkillIsOnCoolDown
            : IsDisarmed ? BattleHintType.IsDisarmed
            : BattleHintType.None;
        if (hint != BattleHintType.None) BattleInputManager.Instance?.Hint(hint);
        return IsAvailable;
    }

    /// <summary>What holds for all kinds of resources: a hero who comes, goes, lies down or is stunned uses nothing.</summary>
    protected bool CanAct(HeroState hero)
    {
        IsDisabled = hero.IsDisabled;
        IsDisarmed = hero.HasStatus(StatusKind.DISARMED);
        return !IsDisabled && !IsDisarmed && !hero.IsDead && hero.Running is not HeroSwitchState;
    }
}
