using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The face of an action's button: shows whether the action can be used, and decides whether a press may cast it.</summary>
public abstract class ActiveSkillUIHandler : InterfaceComponent
{
    /// <summary>Another button is in use.</summary>
    public bool ForceDisabled { get; set; }

    /// <summary>The hero can't act at all.</summary>
    [NotAuthored] public bool IsDisabled { get; protected set; }
    [NotAuthored] public bool IsCoolingDown { get; protected set; }
    public bool IsDisarmed { get; set; }

    [NotAuthored] public uint ActionID { get; private set; }

    /// <summary>The button's place in the layout.</summary>
    public SceneObject? UiHolder => Object.Parent;

    public abstract bool IsAvailable { get; }

    /// <summary>How much of the cooldown is left: 1 right after a cast, 0 when it is over.</summary>
    public virtual float GetCDPercent => 0;

    public virtual void Init(uint actionId) => ActionID = actionId;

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

    /// <summary>Lets the other buttons be used again.</summary>
    public virtual void ClearSelection()
    {
        ToggleOtherSkills(true);
        Rect.AnchoredPosition = default;
    }

    public void ToggleOtherSkills(bool enable)
    {
        if (UiHolder?.Parent is not { } skills) return;
        foreach (var place in skills.Children)
            if (place.GetInChildren<ActiveSkillUIHandler>() is { } other && other != this) other.ForceDisabled = !enable;
    }

    /// <summary>What holds for all kinds of resources: a hero who comes, goes, lies down or is stunned uses nothing.</summary>
    protected bool CanAct(HeroState hero)
    {
        IsDisabled = hero.IsDisabled;
        return !IsDisabled && !hero.IsDead && hero.Running is not HeroSwitchState && !ForceDisabled && !IsDisarmed;
    }
}
