using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// The finger beside all buttons: it steers, flicks the hero aside, and taps to attack. Keys can steer in its place.
/// </summary>
sealed class MovementFinger(BattleInputManager hands)
{
    const int None = BattleInputManager.DEFAULT_ID;

    BattleInputDPad? pad;
    Vector2 padHome;
    int finger = None;
    /// <summary>Where the stick's middle is under the finger; it follows a finger that goes beyond its reach.</summary>
    Vector2 centre;
    Vector2 pressedAt;
    double pressedSince;
    float farthest;
    bool hasDodged;
    /// <summary>Keys have pushed the stick last, so a finger that only rests keeps nobody walking.</summary>
    bool keysSteered;

    public bool IsMoving { get; private set; }

    BattleInputSettings Settings => hands.InputSettings;
    bool MaySteer => hands.Groups.CanUse(BattleUIType.Joystick);

    public void Use(BattleInputDPad newPad)
    {
        pad = newPad;
        padHome = pad.Rect.AnchoredPosition;
        pad.Init(Settings);
        IsMoving = false;
        finger = None;
    }

    public void Drop()
    {
        if (pad.Alive()) pad.Rect.AnchoredPosition = padHome;
        pad = null;
    }

    /// <summary>Every frame in which nobody may steer. A finger that stays down steers on afterwards.</summary>
    public void Wait()
    {
        if (BattleInputManager.FindTouch(finger) is not { Phase: not (TouchPhase.Ended or TouchPhase.Canceled) }) finger = None;
        IsMoving = false;
        HidePad();
    }

    public void Stop()
    {
        IsMoving = false;
        hands.Orders.SendStop();
    }

    /// <param name="keys">Where the keys steer; it goes before what the finger does.</param>
    public void Frame(Vector2 keys)
    {
        if (!pad.Alive()) return;
        if (finger != None) Follow(keys != default);
        // Another finger may come down in the moment in which this one leaves, and would steer nothing.
        if (finger == None && hands.FindFreeTouch() is { } fresh) Begin(fresh);

        if (keys != default && MaySteer)
        {
            keysSteered = true;
            pad.SetIndicator(keys, 1);
        }
        else if (finger == None || keysSteered) Rest();
        if (MaySteer && (finger != None || keys != default))
            hands.Announce(ConstEvents.BattleInputManager_Movement, BattleUIType.Joystick, hands, pad.IsAppeared && Move());
    }

    void Begin(in Touch touch)
    {
        finger = touch.Finger;
        centre = pressedAt = touch.Position;
        pressedSince = Time.UnscaledNow;
        farthest = 0;
        hasDodged = false;
    }

    void Follow(bool keysSteer)
    {
        if (BattleInputManager.FindTouch(finger) is not { Phase: not TouchPhase.Canceled } touch)
        {
            finger = None;
            return;
        }
        farthest = Math.Max(farthest, BattleInputManager.ScreenShare(touch.Position - pressedAt));
        if (!keysSteer && Flicks(touch.Position))
        {
            hasDodged = true;
            hands.Dodge(Vector2.Normalize(touch.Position - pressedAt));
        }
        if (touch.Phase != TouchPhase.Ended)
        {
            if (!keysSteer && MaySteer) Steer(touch.Position);
            return;
        }
        finger = None;
        if (farthest >= Settings.MoreThanDistanceForDrag || !hands.Groups.CanUse(BattleUIType.Attack)) return;
        hands.Attack();
        hands.TouchFeedback?.CreateAttackTouchFeedback(pressedAt);
    }

    /// <summary>The finger has come far within a short time, for the first time since it went down.</summary>
    bool Flicks(Vector2 position) =>
        !hasDodged && hands.Groups.CanUse(BattleUIType.DodgeSwipe)
        && Time.UnscaledNow - pressedSince < Settings.DodgeActivationTimeLimit
        && BattleInputManager.ScreenShare(position - pressedAt) >= Settings.DodgeActivationThresholdDistance * 0.0001f;

    void Steer(Vector2 position)
    {
        float reach = pad!.Radius / Settings.MovementDPadSensitivity;
        var way = position - centre;
        float length = way.Length();
        if (length > reach)
        {
            way *= reach / length;
            centre = position - way;
            length = reach;
        }
        // Near its middle the stick keeps its direction, so the hero goes on.
        if (BattleInputManager.ScreenShare(way) <= Settings.MoreThanDistanceForDrag) return;
        keysSteered = false;
        if (Interface.Current.IsUpright) pad.Centre = centre;
        pad.SetIndicator(way / length, length / reach);
    }

    void Rest()
    {
        HidePad();
        // An order to move may take effect after the finger has left.
        if (IsMoving || hands.Orders.IsMovingByHand) Stop();
    }

    /// <summary>Upright it stood under the finger, and is home again once it has faded there.</summary>
    void HidePad()
    {
        if (!pad.Alive() || !pad.IsAppeared) return;
        bool isUpright = Interface.Current.IsUpright;
        pad.Hide(isUpright ? padHome : null);
        if (!isUpright) pad.Rect.AnchoredPosition = padHome;
    }

    bool Move()
    {
        if (!IsMoving) MapSingleton.Instance?.TweenZoom(Settings.ZoomRatio, Settings.ZoomDuration, Settings.ZoomType,
            isOverridePrevious: false);
        IsMoving = true;
        return hands.Orders.SendMovement(pad!.Direction);
    }
}
