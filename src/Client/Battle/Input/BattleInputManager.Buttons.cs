using System.Numerics;

namespace Vorsk.Client;

/// <summary>What the buttons of the HUD do when they are pressed.</summary>
public sealed partial class BattleInputManager
{
    /// <summary>Presses of buttons whose work is done by the HUD itself.</summary>
    public event Action? ObjectiveClicked, SettingClicked, AutoPlayClicked;
    public event Action<BattleInputButton>? SwitchHeroClicked;

    public void AttackButtonDown(int fingerID = DEFAULT_ID)
    {
        if (!Groups.CanUse(BattleUIType.Attack)) return;
        skill.GiveWay(fingerID);
        Attack();
    }

    /// <summary>Upright there is no button for it, but the key.</summary>
    /// <param name="way">Where the keys steer; 0 for where the hero looks.</param>
    public void DodgeButtonDown(int fingerID = DEFAULT_ID, Vector2 way = default)
    {
        if (!Groups.CanUse(BattleUIType.DodgeButton) && !Groups.CanUse(BattleUIType.DodgeSwipe)) return;
        skill.GiveWay(fingerID);
        Dodge(way);
    }

    /// <summary>A skill button was pressed.</summary>
    /// <param name="setOnCooldown">The skill can't be used now; its button only tells what it does.</param>
    public void SetButtonFingerID(int setButtonIndex, int setFingerID, uint setActionID, bool setOnCooldown)
    {
        if (Groups.CanUse(GroupOfSkill(setButtonIndex))) skill.Press(setButtonIndex, setFingerID, setActionID, setOnCooldown);
    }

    public void ObjectiveButtonDown(int fingerID = DEFAULT_ID)
    {
        skill.GiveWay(fingerID);
        ObjectiveClicked?.Invoke();
    }

    public void SettingButtonDown(int fingerID = DEFAULT_ID)
    {
        skill.GiveWay(fingerID);
        SettingClicked?.Invoke();
    }

    public void AutoPlayButtonDown(int fingerID = DEFAULT_ID)
    {
        if (!Groups.CanUse(BattleUIType.AutoPlay)) return;
        skill.GiveWay(fingerID);
        AutoPlayClicked?.Invoke();
    }

    public void SwitchHeroButtonDown(int fingerID, BattleInputButton button)
    {
        if (!Groups.CanUse(BattleUIType.CharacterSwitches)) return;
        skill.GiveWay(fingerID);
        SwitchHeroClicked?.Invoke(button);
    }

    public void MainHeroButtonDown(int fingerID = DEFAULT_ID)
    {
        if (Groups.CanUse(BattleUIType.CharacterSwitches)) skill.GiveWay(fingerID);
    }

    /// <summary>A finger has come over the cancel button.</summary>
    public void CancelButtonDown() => skill.IsCancelled = true;

    /// <summary>A finger that left the screen over the button still cancels; one that slid off it doesn't.</summary>
    public void CancelButtonExit()
    {
        if (FindTouch(skill.Finger) is not { Phase: TouchPhase.Ended or TouchPhase.Stationary or TouchPhase.Canceled })
            skill.IsCancelled = false;
    }

    internal void Attack() =>
        Announce(ConstEvents.BattleInputManager_Attack, BattleUIType.Attack, this, Orders.SendAutoAttack());

    internal void Dodge(Vector2 way) =>
        Announce(ConstEvents.BattleInputManager_Dodge, way == default ? BattleUIType.DodgeButton : BattleUIType.DodgeSwipe, this,
            Orders.SendDodge(way), way == default);
}
