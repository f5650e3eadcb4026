using System.Collections;
using System.Numerics;

namespace Vorsk.Client;

public enum MoveMethods
{
    None,
    Press,
    Swipe,
    DragCircle,
}

/// <summary>
/// A hand that shows the player a gesture: a press, a swipe from one control to another, or a circle dragged around one.
/// </summary>
public sealed class HandPointer : InterfaceComponent
{
    /// <summary>Degrees of a whole circle; it stops short of its beginning.</summary>
    const float FullSweep = 359;

    const float ArrivalSeconds = 0.3f;

    /// <summary>A tap goes half of this way and back again.</summary>
    const float TapLength = 90;

    Image? image;
    Particles? pointerTrail;
    Routine? currentRoutine;

    /// <summary>Shows the gesture below whenever the hand appears.</summary>
    public bool PlayOnStart { get; set; } = true;
    public MoveMethods MoveMethod { get; set; }

    /// <summary>Where the gesture begins, and where a swipe ends.</summary>
    public RectTransform? Origin { get; set; }
    public RectTransform? End { get; set; }

    /// <summary>How far a press goes from there, or the radius of a circle.</summary>
    public Vector2 OffsetFromOrigin { get; set; } = new(0, -300);
    public bool Clockwise { get; set; } = true;
    /// <summary>A circle begins and ends slowly.</summary>
    public bool Smooth { get; set; }

    /// <summary>Comes from where a hand was last, and not from nowhere.</summary>
    public bool Glides { get; set; }

    /// <summary>Seconds of a whole round, the rest at its end included.</summary>
    public float Duration { get; set; } = 1;
    public float PauseDuration { get; set; }
    /// <summary>Number of rounds; below 0 it goes on until it is stopped.</summary>
    public int LoopCount { get; set; } = 1;

    /// <summary>Shows the gesture that is set.</summary>
    public void StartPointer()
    {
        if (MoveMethod == MoveMethods.Press && Origin != null)
            StartPress(Origin, OffsetFromOrigin, Duration, LoopCount, PauseDuration);
        else if (MoveMethod == MoveMethods.Swipe && Origin != null && End != null)
            StartSwipe(Origin, End, Duration, LoopCount, PauseDuration);
        else if (MoveMethod == MoveMethods.DragCircle && Origin != null)
            StartDragCircle(Origin, OffsetFromOrigin, Duration, LoopCount, PauseDuration, Clockwise, Smooth);
        else StopPointer();
    }

    /// <summary>Half the way there and back again.</summary>
    public void StartPress(RectTransform origin, Vector2 offsetFromOrigin, float duration, int loopCount, float pauseDuration) =>
        Begin(t => PlaceOf(origin) + offsetFromOrigin * HalfWay(t), duration, loopCount, pauseDuration);

    /// <summary>
    /// Taps on a control until it is stopped: from below, or from above where the screen ends too soon. At the rim itself the hand
    /// gives way upwards and aside, so that all of it is seen, and what it points at too.
    /// </summary>
    public void StartTap(RectTransform control, float duration, float pauseDuration) => Begin(t =>
    {
        var screen = Rect.ParentRect!;
        float room = screen.FromScreen(control.ScreenCentre()).Y - screen.Rect.Min.Y - Rect.Height;
        float lack = Math.Max(-room, 0), away = TapLength * HalfWay(t);
        return PlaceOf(control) + new Vector2(lack, room < TapLength / 2 ? lack + away : -away);
    }, duration, loopCount: -1, pauseDuration);

    public void StartSwipe(RectTransform start, RectTransform end, float duration, int loopCount, float pauseDuration) =>
        Begin(t => Vector2.Lerp(PlaceOf(start), PlaceOf(end), SmoothStep(t)), duration, loopCount, pauseDuration);

    public void StartDragCircle(RectTransform origin, Vector2 offsetFromOrigin, float duration, int loopCount,
        float pauseDuration, bool clockwise, bool smooth)
    {
        float first = MathF.Atan2(offsetFromOrigin.Y, offsetFromOrigin.X);
        Begin(t =>
        {
            float swept = first + (smooth ? SmoothStep(t) : t) * FullSweep * MathF.PI / 180;
            return PlaceOf(origin)
                + Vector2.Transform(offsetFromOrigin, Matrix3x2.CreateRotation(clockwise ? -swept : swept));
        }, duration, loopCount, pauseDuration);
    }

    public void StopPointer()
    {
        pointerTrail?.Stop();
        currentRoutine?.Stop();
        currentRoutine = null;
        image?.Enabled = false;
    }

    protected override void Created() => (image, pointerTrail) = (GetInChildren<Image>(), GetInChildren<Particles>());

    protected override void Activated()
    {
        if (PlayOnStart) StartPointer();
    }

    /// <param name="place">Where the hand is after a share of a round. It goes with its control, also when the window turns.</param>
    void Begin(Func<float, Vector2> place, float duration, int loopCount, float pauseDuration)
    {
        StopPointer();
        image?.Enabled = true;
        pointerTrail?.Play();
        currentRoutine = Run(Move(place, duration, loopCount, pauseDuration));
    }

    IEnumerator Move(Func<float, Vector2> place, float duration, int loopCount, float pauseDuration)
    {
        float moving = duration - pauseDuration;
        if (moving <= 0)
        {
            Log.Warning($"Total duration of animation is 0! Make sure duration ({duration}) >= pauseDuration ({pauseDuration})");
            yield break;
        }
        int finished = 0;
        double began = Time.Now, came = began;
        Vector2 from = Glides && LastHand.Place is { } last
            ? Rect.ParentRect!.FromScreen(last) - Rect.ParentRect.FromScreen(Rect.ToScreen(default))
            + Rect.AnchoredPosition : place(0);
        do
        {
            float progress = (float)(Time.Now - began) / moving;
            Rect.AnchoredPosition = Vector2.Lerp(from, place(Math.Min(progress, 1)),
                Glides ? SmoothStep(Math.Min(1, (float)(Time.Now - came) / ArrivalSeconds)) : 1);
            LastHand.Place = Rect.ToScreen(default);
            yield return null;
            if (progress < 1) continue;
            finished += (int)progress;
            if (pauseDuration > 0) yield return Wait.Seconds(pauseDuration);
            began = Time.Now;
        }
        while (loopCount < 0 || finished < loopCount);
        image?.Enabled = false;
    }

    static float SmoothStep(float t) => t * t * (3 - 2 * t);

    /// <summary>Half of a way after a share of a round's time, and back again.</summary>
    static float HalfWay(float t) => 0.5f - MathF.Abs(SmoothStep(t) - 0.5f);

    static LastSeen LastHand => SingleInstances.Get<LastSeen>();

    Vector2 PlaceOf(RectTransform control) =>
        Rect.AnchoredPosition
            + Rect.ParentRect!.FromScreen(control.ScreenCentre()) - Rect.ParentRect.FromScreen(Rect.ToScreen(default));

    /// <summary>Where on the screen any hand was last.</summary>
    sealed class LastSeen
    {
        public Vector2? Place { get; set; }
    }
}
