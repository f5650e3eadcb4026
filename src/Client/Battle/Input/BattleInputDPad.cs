using System.Numerics;

namespace Vorsk.Client;

/// <summary>A stick on the screen: its knob follows the finger, its pointer shows the way.</summary>
public sealed class BattleInputDPad : InterfaceComponent
{
    /// <summary>How far the knob goes, as a share of the pad's radius.</summary>
    const float KnobReach = 0.72f;

    /// <summary>What is seen of the disc while nobody steers, so that it doesn't cover the fight.</summary>
    const float Resting = 0.45f, SecondsToRest = 1.2f;

    [Child] readonly RectTransform knob = null!;
    [Child] readonly RectTransform pointer = null!;
    [Child] readonly CanvasGroup stick = null!;
    [Child] readonly CanvasGroup background = null!;

    /// <summary>The disc under the knob comes and goes with it.</summary>
    public bool IsHideBackground { get; set; }

    /// <summary>The pad's own feel; that of the battle if left out.</summary>
    public BattleInputSettings? InputSettings { get; set; }

    /// <summary>Where it points: a unit vector.</summary>
    public Vector2 Direction { get; private set; }

    /// <summary>How far it is pushed, from 0 to 1.</summary>
    public float Magnitude { get; private set; }

    public bool IsAppeared { get; private set; }

    /// <summary>In pixels, for fingers.</summary>
    public float Radius => Vector2.Distance(Rect.ToScreen(default), Rect.ToScreen(new(Rect.Width / 2, 0)));

    /// <summary>In pixels from the lower left corner of the screen.</summary>
    [NotAuthored]
    public Vector2 Centre
    {
        get => Rect.ScreenCentre();
        set
        {
            var area = Rect.ParentRect!;
            Rect.AnchoredPosition += area.FromScreen(value) - area.FromScreen(Centre);
        }
    }

    BattleInputSettings Settings => InputSettings ??= new();

    public void Init(BattleInputSettings settings)
    {
        InputSettings ??= settings;
        IsAppeared = false;
        Fade(0);
        if (!IsHideBackground) background.Alpha = Resting;
    }

    /// <summary>Every frame in which the pad is used.</summary>
    public void SetIndicator(Vector2 direction, float magnitude)
    {
        (Direction, Magnitude) = (direction, magnitude);
        var goal = direction * (magnitude * KnobReach * Rect.Width / 2);
        knob.AnchoredPosition =
            Vector2.Lerp(knob.AnchoredPosition, goal, Math.Min(1, Time.UnscaledDelta * Settings.DPadMoveSpeed));
        pointer.LocalEuler = new(0, 0, MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI);
        if (!IsAppeared) Appear();
    }

    /// <param name="home">Where it waits for the next finger once it has faded from under the last one; null to stay.</param>
    public void Hide(Vector2? home = null)
    {
        if (!IsAppeared) return;
        IsAppeared = false;
        Object.StopTweens();
        Object.Tween(stick.Alpha, 0, Settings.DPadHideDuration, Fade).With(Settings.DPadHideTweenType);
        Object.Tween(knob.AnchoredPosition, default, Settings.DPadHideDuration, at => knob.AnchoredPosition = at)
            .With(Settings.DPadMoveCenterTweenType);
        if (IsHideBackground) return;
        var fading = Object.Tween(background.Alpha, home is null ? Resting : 0, SecondsToRest, alpha => background.Alpha = alpha);
        if (home is { } place) fading.OnDone(() => (Rect.AnchoredPosition, background.Alpha) = (place, Resting));
    }

    void Appear()
    {
        IsAppeared = true;
        Object.StopTweens();
        if (!IsHideBackground) background.Alpha = 1;
        Object.Tween(stick.Alpha, 1, Settings.DPadAppearDuration, Fade).With(Settings.DPadAppearTweenType);
    }

    void Fade(float alpha)
    {
        stick.Alpha = alpha;
        if (IsHideBackground) background.Alpha = alpha;
    }
}
