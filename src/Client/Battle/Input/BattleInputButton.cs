namespace Vorsk.Client;

/// <summary>A button of the HUD that acts as soon as it is pressed, by a finger or by its key.</summary>
public sealed class BattleInputButton : Control
{
    /// <summary>How long the cancel button says what it does after the finger has left it.</summary>
    const float CancelSeconds = 0.4f;

    ActiveSkillUIHandler? activeSkillUI;
    BattleInputManager? inputManager;

    public ButtonType Type { get; set; }

    /// <summary>The place of a skill or of a hero on the bench; -1 for all others.</summary>
    public int ButtonIndex { get; set; } = -1;
    public uint ActionID { get; private set; }

    /// <summary>The key that the part "Key" tells; null while the player needs none. Not every button has that part.</summary>
    internal Key? ShownKey
    {
        get;
        set
        {
            if (field == value || Object.Find("Key") is not { } cap) return;
            field = value;
            cap.ActiveSelf = value != null;
            if (value is { } key) cap.GetInChildren<Label>()!.Text = BattleInputManager.Input.NameOf(key);
        }
    }

    /// <summary>While the button is pressed, and while not.</summary>
    public Color OnEnterColor { get; set; } = Color.Parse("#D9C9CF");
    public Color OnExitColor { get; set; } = Color.White;

    public void InitButton(BattleInputManager? manager, int buttonIndex, uint actionId, ButtonType buttonType,
        Sprite? imageSprite = null)
    {
        (inputManager, ButtonIndex, ActionID, Type) = (manager, buttonIndex, actionId, buttonType);
        if (imageSprite != null) Object.Find("Icon")?.Get<Image>()?.Sprite = imageSprite;
    }

    public void Show()
    {
        if (Get<CancelDragCast>() is { } cancel) cancel.Show(hasFocus: false);
        else Object.ActiveSelf = true;
    }

    public void Hide()
    {
        if (Get<CancelDragCast>() is { } cancel) cancel.Hide();
        else Object.ActiveSelf = false;
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (ShownKey != null) Manager?.ShowsKeys = false;
        if (BattleInputManager.FindTouch(e.Finger) != null) Press(e.Finger);
    }

    public override void OnPointerEnter(PointerEvent e)
    {
        base.OnPointerEnter(e);
        if (MayTakeBack(e.Finger)) Manager!.CancelButtonDown();
    }

    public override void OnPointerExit(PointerEvent e)
    {
        base.OnPointerExit(e);
        if (MayTakeBack(e.Finger)) Manager!.CancelButtonExit();
    }

    /// <param name="finger">Holds the button from now on.</param>
    public void Press(int finger)
    {
        if (!Interactable || Manager is not { } manager) return;
        switch (Type)
        {
            case ButtonType.ATTACK: manager.AttackButtonDown(finger); break;
            case ButtonType.DODGE: manager.DodgeButtonDown(finger); break;
            case ButtonType.SKILL:
                activeSkillUI ??= Get<ActiveSkillUIHandler>();
                manager.SetButtonFingerID(ButtonIndex, finger, ActionID, activeSkillUI?.TryCast() != true);
                break;
            case ButtonType.CANCEL: manager.CancelButtonDown(); break;
            case ButtonType.OBJECTIVE: manager.ObjectiveButtonDown(finger); break;
            case ButtonType.SETTING: manager.SettingButtonDown(finger); break;
            case ButtonType.AUTO_PLAY: manager.AutoPlayButtonDown(finger); break;
            case ButtonType.SWITCH_HERO: manager.SwitchHeroButtonDown(finger, this); break;
            case ButtonType.MAIN_HERO: manager.MainHeroButtonDown(finger); break;
        }
    }

    protected override void Activated() => Manager?.Buttons.Add(this);

    /// <summary>After the keys of the frame were read, so that it shows their presses.</summary>
    protected override void LateUpdate()
    {
        if (Manager is { IsTakingBack: true }) Get<CancelDragCast>()?.Show(hasFocus: true, CancelSeconds);
        if (Type != ButtonType.CANCEL && Target.Alive()) Target.Color = Held ? OnEnterColor : OnExitColor;
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        BattleInputManager.Instance?.Buttons.Remove(this);
    }

    /// <summary>The other finger steers, and may cross the cancel button.</summary>
    bool MayTakeBack(int finger) => Type == ButtonType.CANCEL && Manager?.ButtonFinger == finger;

    BattleInputManager? Manager => inputManager ??= BattleInputManager.Instance;
}
