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
        Attack();
    }

    /// <summary>Upright there is no button for it, but the key.</summary>
    /// <param name="way">Where the keys steer; 0 for where the hero looks.</param>
    public void DodgeButtonDown(Vector2 way = default)
    {
        if (!Groups.CanUse(BattleUIType.DodgeButton) && !Groups.CanUse(BattleUIType.DodgeSwipe)) return;
        skill.GiveWay();
        Dodge(way);
    }

    /// <summary>A skill button was pressed.</summary>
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

    /// <summary>A finger has come over the cancel button.</summary>
    public void CancelButtonDown() => skill.IsCancelled = true;

    /// <summary>A finger that left the screen over the button still cancels; one that slid off it doesn't.</summary>
    public void CancelButtonExit()
    {
        if (FindTouch(skill.Finger) is not { Phase: TouchPhase.Ended or TouchPhase.Stationary or TouchPhase.Canceled })
            skill.IsCancelled = false;
    }

    /// <param name="foe">0 for the one who is marked.</param>
    internal void Attack(uint foe = 0) =>
        Announce(ConstEvents.BattleInputManager_Attack, BattleUIType.Attack, this, Orders.SendAutoAttack(foe));

    /// <summary>Whoever is taught the flick may take a button or a key for it.</summary>
    internal void Dodge(Vector2 way) => Announce(
        ConstEvents.BattleInputManager_Dodge, BattleUIType.DodgeSwipe, this, Orders.SendDodge(way), way == default);
}
