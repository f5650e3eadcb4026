using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// The finger, or the key, that holds a skill button. A short press leaves the aim to the skill; pulled away from the button, or
/// held by its key, the skill is aimed and cast on release.
/// </summary>
sealed class SkillFinger(BattleInputManager hands)
{
    const int None = BattleInputManager.DEFAULT_ID;

    BattleInputDPad? pad;
    BattleInputButton? cancelButton;
    IReadOnlyList<SceneObject> cards = [];

    uint actionId;
    int buttonIndex;
    bool isRefused;
    Vector2 pressedAt;
    /// <summary>How far it came and how long it stayed before the frame in which it left, which may have been a long one.</summary>
    float farthest, heldFor;
    Vector2 stillAt;
    double stillSince;

    public int Finger { get; private set; } = None;

    /// <summary>A release casts nothing.</summary>
    public bool IsCancelled { get; set; }

    public bool IsAiming => Finger != None && !isRefused;

    BattleInputSettings Settings => hands.InputSettings;
    bool IsKey => Finger == BattleKeys.Finger;
    bool IsTap => heldFor < Settings.KeyAimDelay;

    public void Use(BattleInputDPad newPad, IReadOnlyList<SceneObject> skillCards, BattleInputButton newCancelButton)
    {
        (pad, cards, cancelButton) = (newPad, skillCards, newCancelButton);
        pad.Init(Settings);
        cancelButton.InitButton(hands, 0, 0, ButtonType.CANCEL);
        cancelButton.Hide();
    }

    public void Drop()
    {
        Cancel();
        (pad, cancelButton) = (null, null);
    }

    /// <param name="refused">The skill can't be used now; its button only tells what it does.</param>
    public void Press(int index, int finger, uint action, bool refused)
    {
        EndTap();
        if (Finger != None || !pad.Alive()) return;
        (Finger, buttonIndex, actionId, isRefused, IsCancelled) = (finger, index, action, refused, false);
        stillSince = Time.UnscaledNow;
        pressedAt = stillAt = IsKey
            ? BattleInputManager.Input.Pointer : BattleInputManager.FindTouch(finger)?.Position ?? default;
        farthest = heldFor = 0;
        if (refused || hands.IsSkillQuickCastOnly) return;
        if (index < cards.Count) pad.Centre = ((RectTransform)cards[index].Transform).ScreenCentre();
        // The mouse that aims for a key has to get there too, and Escape takes the skill back.
        if (!IsKey) cancelButton?.Show();
    }

    /// <summary>Another button was pressed: what is being aimed is taken back, and no skill is before that finger leaves.</summary>
    public void GiveWay(int finger)
    {
        EndTap();
        Cancel();
        if (finger >= 0) (Finger, actionId, isRefused) = (finger, 0, true);
    }

    /// <summary>Nothing is cast.</summary>
    public void Cancel()
    {
        if (Finger == None) return;
        Finger = None;
        hands.Orders.ClearSkillInput();
        hands.SkillDescriptionManager?.HideSkillDescription();
        pad.IfAlive()?.Hide();
        cancelButton.IfAlive()?.Hide();
    }

    public void Frame()
    {
        if (IsKey) Follow(BattleInputManager.Input.Pointer, isReleased: !BattleKeys.HoldsSkill(buttonIndex));
        else if (BattleInputManager.FindTouch(Finger) is { Phase: not TouchPhase.Canceled } touch)
        {
            bool isReleased = touch.Phase == TouchPhase.Ended;
            if (actionId != 0 || isReleased) Follow(touch.Position, isReleased);
        }
        else Cancel();
    }

    /// <summary>A key that is only hit is often still down when the next one is pressed, and counts as let go.</summary>
    void EndTap()
    {
        if (IsKey && (isRefused || IsTap)) Follow(BattleInputManager.Input.Pointer, isReleased: true);
    }

    void Follow(Vector2 at, bool isReleased)
    {
        // Another hero may have come, or this one has turned into another.
        if (!pad.Alive() || hands.Orders.LevelOf(actionId) is not { } level)
        {
            Cancel();
            return;
        }
        if (!isReleased)
        {
            farthest = Math.Max(farthest, BattleInputManager.ScreenShare(at - pressedAt));
            heldFor += Time.UnscaledDelta;
        }
        bool isQuick = hands.IsSkillQuickCastOnly || (farthest < Settings.MoreThanDistanceForDrag && (!IsKey || IsTap));
        if (!isRefused && !hands.IsSkillQuickCastOnly)
        {
            // A key may come up in the frame after it went down.
            if (IsKey || !isReleased) Aim(at);
            hands.Orders.UpdateSkillIndicator(actionId, pad.Direction, pad.Magnitude, isReleased, isQuick);
        }
        if (!IsKey) Describe(at, level);
        if (!isReleased && !hands.IsSkillQuickCastOnly) return;
        if (!isRefused && !IsCancelled) Cast(isQuick);
        Cancel();
    }

    void Aim(Vector2 at)
    {
        var aim = IsKey ? hands.Orders.AimAt(at, actionId) : (at - pad!.Centre) / pad.Radius;
        pad!.SetIndicator(aim == default ? default : Vector2.Normalize(aim), Math.Min(aim.Length(), 1));
    }

    /// <summary>Tells what the skill does while its button is held still.</summary>
    void Describe(Vector2 at, int level)
    {
        if (BattleInputManager.ScreenShare(at - stillAt) >= Settings.MoreThanDistanceForDrag)
            (stillAt, stillSince) = (at, Time.UnscaledNow);
        if (Time.UnscaledNow - stillSince > Settings.HoldDuration)
            hands.SkillDescriptionManager?.ShowSkillDescription(actionId, level);
        else hands.SkillDescriptionManager?.HideSkillDescription();
    }

    void Cast(bool isQuick)
    {
        if (buttonIndex == BattleInputManager.ULTI_BUTTON_INDEX) hands.AnnounceSkill(buttonIndex, false);
        hands.AnnounceSkill(buttonIndex, hands.Orders.SendSkill(pad!.Direction, actionId, isQuick, pad.Magnitude));
    }
}
