using System.Numerics;

namespace Vorsk.Client;

/// <summary>What the buttons of the HUD do when they are pressed.</summary>
public sealed partial class BattleInputManager
{
    /// <summary>Presses of buttons whose work is done by the HUD itself.</summary>
    public event Action? ObjectiveClicked, SettingClicked, AutoPlayClicked;
    public event Action<BattleInputButton>? SwitchHeroClicked;

    public void AttackButtonDown()
    {
        if (!Groups.CanUse(BattleUIType.Attack)) return;
        skill.GiveWay();
        Attack(foe: 0);
    }

    /// <param name="foe">Whom to strike; 0 for the one who is marked.</param>
    internal void Attack(uint foe)
    {
        if (early.Keep(ButtonType.ATTACK, () => Attack(foe))) return;
        Announce(ConstEvents.BattleInputManager_Attack, BattleUIType.Attack, this, Orders.SendAutoAttack(foe));
    }

    public void DodgeButtonDown()
    {
        if (Groups.CanUse(BattleUIType.DodgeButton)) Dodge(default);
    }

    /// <summary>A skill button was pressed. That counts as soon as it shows what the hero can do.</summary>
    internal void SkillButtonDown(int place, int finger)
    {
        if (early.Keep(ButtonType.SKILL, () => SkillButtonDown(place, finger), place)) return;
        bool isHeld = finger == BattleKeys.Finger ? Input.KeyHeld(Key.Digit1 + place)
            : FindTouch(finger) is { Phase: not (TouchPhase.Ended or TouchPhase.Canceled) };
        keys.Find(ButtonType.SKILL, place)?.PressSkill(isHeld ? finger : BattleKeys.Finger);
        if (!isHeld) skill.ReleaseKey(place);
    }

    /// <summary>A finger holds a skill button from now on.</summary>
    /// <param name="setOnCooldown">The skill can't be used now; its button only tells what it does.</param>
    public void SetButtonFingerID(int setButtonIndex, int setFingerID, uint setActionID, bool setOnCooldown)
    {
        if (Groups.CanUse(GroupOfSkill(setButtonIndex))) skill.Press(setButtonIndex, setFingerID, setActionID, setOnCooldown);
    }

    public void ObjectiveButtonDown()
    {
        skill.GiveWay();
        ObjectiveClicked?.Invoke();
    }

    public void SettingButtonDown()
    {
        skill.GiveWay();
        SettingClicked?.Invoke();
    }

    public void AutoPlayButtonDown()
    {
        if (!Groups.CanUse(BattleUIType.AutoPlay)) return;
        skill.GiveWay();
        AutoPlayClicked?.Invoke();
    }

    public void SwitchHeroButtonDown(BattleInputButton button)
    {
        if (!Groups.CanUse(BattleUIType.CharacterSwitches)) return;
        skill.GiveWay();
        SwitchHeroClicked?.Invoke(button);
    }

    public void MainHeroButtonDown()
    {
        if (Groups.CanUse(BattleUIType.CharacterSwitches)) skill.GiveWay();
    }

    /// <summary>Upright there is no button for the dodge, and where the keys steer the hero goes aside at once.</summary>
    internal void DodgeKeyDown(Vector2 direction)
    {
        if (Groups.CanUse(BattleUIType.DodgeButton) || Groups.CanUse(BattleUIType.DodgeSwipe)) Dodge(direction);
    }

    /// <summary>Another hero was called; what is pressed from now on is meant for that one.</summary>
    internal void AwaitHero() => early.AwaitHero();

    /// <summary>A finger has flicked the hero aside.</summary>
    internal void Flick(Vector2 way)
    {
        if (early.Keep(ButtonType.DODGE, () => Flick(way))) return;
        bool dodged = Orders.SendDodge(way, isButtonDodge: false);
        Announce(ConstEvents.BattleInputManager_Dodge, BattleUIType.DodgeSwipe, this, dodged, false);
    }

    /// <summary>A finger has come over the cancel button.</summary>
    public void CancelButtonDown() => skill.IsCancelled = true;

    /// <summary>A finger that left the screen over the button still cancels; one that slid off it doesn't.</summary>
    public void CancelButtonExit()
    {
        if (FindTouch(skill.Finger) is not { Phase: TouchPhase.Ended or TouchPhase.Stationary or TouchPhase.Canceled })
            skill.IsCancelled = false;
    }

    void Dodge(Vector2 direction)
    {
        skill.GiveWay();
        if (early.Keep(ButtonType.DODGE, () => Dodge(direction))) return;
        bool dodged = Orders.SendDodge(direction, isButtonDodge: direction == default);
        // Where there is a button or a key for it, they count as a swipe.
        var group = IsEventThrowable(BattleUIType.DodgeSwipe) ? BattleUIType.DodgeSwipe : BattleUIType.DodgeButton;
        Announce(ConstEvents.BattleInputManager_Dodge, group, this, dodged, true);
    }
}
