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
    bool isRefused, isLetGo;
    double pressedSince;
    Vector2 pressedAt;
    float farthest;
    Vector2 stillAt;
    double stillSince;

    public int Finger { get; private set; } = None;

    /// <summary>A release casts nothing.</summary>
    public bool IsCancelled { get; set; }

    public bool IsAiming => Finger != None && !isRefused;

    BattleInputSettings Settings => hands.InputSettings;
    bool IsKey => Finger == BattleKeys.Finger;

    public void Use(BattleInputDPad newPad, IReadOnlyList<SceneObject> skillCards, BattleInputButton newCancelButton)
    {
        (pad, cards, cancelButton, Finger) = (newPad, skillCards, newCancelButton, None);
        pad.Init(Settings);
        cancelButton.InitButton(hands, 0, 0, ButtonType.CANCEL);
        cancelButton.Hide();
    }

    public void Drop()
    {
        Cancel();
        (pad, cancelButton) = (null, null);
    }

    public void Press(int index, int finger, uint action, bool refused)
    {
        EndTap();
        // Whoever presses another key means that one; another finger may be the palm of the hand that aims.
        if (finger == BattleKeys.Finger && !refused) Cancel();
        if (Finger != None || !pad.Alive()) return;
        (Finger, buttonIndex, actionId, isRefused) = (finger, index, action, refused);
        (IsCancelled, isLetGo, farthest) = (false, false, 0);
        pressedSince = stillSince = Time.UnscaledNow;
        pressedAt = stillAt = IsKey
            ? BattleInputManager.Input.Pointer : BattleInputManager.FindTouch(finger)?.Position ?? default;
        if (refused || hands.IsSkillQuickCastOnly) return;
        if (index < cards.Count) pad.Centre = ((RectTransform)cards[index].Transform).ScreenCentre();
        // A mouse that aims for a key passes over the place of the disc, and has Escape to take the skill back.
        if (!IsKey) cancelButton?.Show();
    }

    public void ReleaseKey(int index)
    {
        if (IsKey && buttonIndex == index) isLetGo = true;
    }

    /// <summary>Something else was pressed: what is only being aimed is taken back.</summary>
    public void GiveWay()
    {
        EndTap();
        Cancel();
    }

    /// <summary>Nothing is cast.</summary>
    public void Cancel()
    {
        if (Finger == None) return;
        Finger = None;
        hands.Orders.ClearSkillInput();
        hands.SkillDescriptionManager?.HideSkillDescription();
        PutAway();
    }

    public void Frame()
    {
        if (Finger == None || !pad.Alive()) return;
        // Another hero may have come, or this one has turned into another.
        if (hands.Orders.LevelOf(actionId) == null) Cancel();
        else if (hands.IsSkillQuickCastOnly)
        {
            Finger = None;
            if (!isRefused) Cast(default, 0, isQuick: true);
        }
        else if (Follow(out var aim, out bool isReleased))
        {
            bool isQuick = IsShort();
            if (!isRefused)
            {
                pad.SetIndicator(aim == default ? default : Vector2.Normalize(aim), aim.Length());
                hands.Orders.UpdateSkillIndicator(actionId, pad.Direction, pad.Magnitude, isReleased || IsCancelled, isQuick);
            }
            if (!IsKey) Describe();
            if (isReleased) Release(isQuick);
        }
        else Cancel();
    }

    /// <param name="aim">Its length is 1 at the end of the skill's reach.</param>
    /// <returns>False when the finger was taken away.</returns>
    bool Follow(out Vector2 aim, out bool isReleased)
    {
        aim = default;
        isReleased = isLetGo;
        var at = BattleInputManager.Input.Pointer;
        if (IsKey) aim = hands.Orders.AimAt(at, actionId);
        else
        {
            if (BattleInputManager.FindTouch(Finger) is not { Phase: not TouchPhase.Canceled } touch) return false;
            at = touch.Position;
            isReleased |= touch.Phase == TouchPhase.Ended;
            aim = (at - pad!.Centre) / pad.Radius;
            if (aim.Length() > 1) aim = Vector2.Normalize(aim);
        }
        farthest = Math.Max(farthest, BattleInputManager.ScreenShare(at - pressedAt));
        if (BattleInputManager.ScreenShare(at - stillAt) >= Settings.MoreThanDistanceForDrag)
            (stillAt, stillSince) = (at, Time.UnscaledNow);
        return true;
    }

    /// <summary>A button that is hit right before the next one is often still held then, and counts as let go.</summary>
    void EndTap()
    {
        if (Finger == None || !(IsTap || isLetGo)) return;
        isLetGo = true;
        Frame();
    }

    bool IsTap => Time.UnscaledNow - pressedSince < Settings.KeyAimDelay;

    bool IsShort() => farthest < Settings.MoreThanDistanceForDrag && (!IsKey || IsTap);

    /// <summary>Tells what the skill does while its button is held still.</summary>
    void Describe()
    {
        if (hands.SkillDescriptionManager is not { } descriptions) return;
        if (Time.UnscaledNow - stillSince <= Settings.HoldDuration) descriptions.HideSkillDescription();
        else if (hands.Orders.LevelOf(actionId) is { } level) descriptions.ShowSkillDescription(actionId, level);
    }

    void Release(bool isQuick)
    {
        if (isRefused || IsCancelled)
        {
            Cancel();
            return;
        }
        Finger = None;
        hands.SkillDescriptionManager?.HideSkillDescription();
        Cast(pad!.Direction, pad.Magnitude, isQuick);
        PutAway();
    }

    void Cast(Vector2 direction, float magnitude, bool isQuick)
    {
        if (buttonIndex == BattleInputManager.ULTI_BUTTON_INDEX) hands.AnnounceSkill(buttonIndex, false);
        bool cast = hands.Orders.SendSkill(isQuick ? default : direction, actionId, isQuick, isQuick ? 0 : magnitude);
        hands.AnnounceSkill(buttonIndex, cast);
    }

    void PutAway()
    {
        pad.IfAlive()?.Hide();
        cancelButton.IfAlive()?.Hide();
    }
}
