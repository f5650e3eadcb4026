using System.Numerics;

namespace Core;

/// <summary>
/// Shows what the present step of the lessons asks for: a veil with a hole around the control, a hand that presses it, and a few words.
/// It waits until the control is there and stands still, and follows it when the window changes.
/// </summary>
public sealed class LessonHintPage : CoreUIPage
{
    /// <summary>Between the control and the outside of the ring around it, and how broad that is.</summary>
    const float Margin = 24, RingWidth = 10;

    /// <summary>How far the bubble stays away from the ring and from the edge of the screen, and how far the hand reaches down.</summary>
    const float BubbleGap = 60, Edge = 24, HandReach = 230;

    /// <summary>The place of a speech, as a part of the screen's height below its middle.</summary>
    const float SpeechDepth = 0.3f;

    /// <summary>Seconds from one tap of the hand to the next. A wave goes out from the ring with each.</summary>
    const float Beat = 1.2f, HandRest = 0.3f, WaveReach = 30;

    const float Stillness = 0.15f;

    /// <summary>How much of the way the hole closes in within a second is left after it.</summary>
    const float LeftAfterASecond = 0.00001f;

    [Child] readonly CanvasGroup veil = null!;
    [Child("Veil/Above")] readonly RectTransform above = null!;
    [Child("Veil/Below")] readonly RectTransform below = null!;
    [Child("Veil/Left")] readonly RectTransform left = null!;
    [Child("Veil/Right")] readonly RectTransform right = null!;
    [Child("Veil/Ring")] readonly RectTransform ring = null!;
    [Child("Veil/Wave")] readonly Image wave = null!;
    [Child] readonly RectTransform bubble = null!;
    [Child("Bubble/Words")] readonly Label words = null!;
    [Child] readonly HandPointer hand = null!;

    Rect target, hole;
    double begun;
    float handFoot, stillFor;
    string shown = "";
    InstructionSequence? speech;

    /// <summary>Says several lines one after the other, and one of them.</summary>
    public Template Speech { get; set; } = null!;
    public Template SpeechLine { get; set; } = null!;

    /// <summary>Shows the page if it isn't there.</summary>
    public static void Bring()
    {
        if (!App.UI.ContainsPage(nameof(LessonHintPage), CoreUI.Layers.Tutorial)) CoreUI.Show<LessonHintPage>();
    }

    static ScreenLesson? Step => TutorialHelper.IsInTutorial() ? TutorialManager.Instance!.Runner!.CurrentStep as ScreenLesson : null;

    protected override void Activated() => Interface.Gate.Refused += PointAgain;

    protected override void Deactivated() => Interface.Gate.Refused -= PointAgain;

    protected override void LateUpdate()
    {
        if (!TutorialHelper.IsInTutorial()) Manager.HidePage(this);
        if (Step is { Lesson.Speech.Count: > 0 } speaking) Say(speaking);
        var control = Step?.Wanted?.Transform as RectTransform;
        Follow(control);
        bool shows = control is not null && stillFor >= Stillness;
        if (shows && shown != Step!.Hint) Begin(control!);
        if (!shows && shown.Length > 0) End();
        veil.Alpha = Math.Clamp(veil.Alpha + (shows ? 1 : -1) * Scene.Clock.UnscaledDelta / 0.15f, 0, 1);
        (bubble.Object.ActiveSelf, words.Object.ActiveSelf) = (shows || speech.Alive(), !speech.Alive());
        if (shows) Place();
        else if (speech.Alive()) bubble.AnchoredPosition = new(0, -SpeechDepth * veil.Rect.Height);
    }

    void Follow(RectTransform? control)
    {
        var now = control is null ? default : AreaOf(control);
        bool still = control is not null && Vector2.Distance(now.Min, target.Min) + Vector2.Distance(now.Max, target.Max) < 4;
        stillFor = still ? stillFor + Scene.Clock.UnscaledDelta : 0;
        target = now;
    }

    void Begin(RectTransform control)
    {
        shown = Step!.Hint;
        words.Text = LocalizationManager.Instance.GetString(shown);
        (hole, begun) = (new(default, veil.Rect.Size), Time.Now);
        // A card may stand for the button in it.
        var pressed = control.GetInChildren<Control>()?.Rect ?? control;
        handFoot = AreaOf(pressed).Center.Y - HandReach;
        hand.StartPress(pressed, new(0, -90), Beat, loopCount: -1, HandRest);
    }

    void End()
    {
        shown = "";
        hand.StopPointer();
    }

    void PointAgain(Control refused) => End();

    void Place()
    {
        float rest = MathF.Pow(LeftAfterASecond, Scene.Clock.UnscaledDelta);
        Vector2 low = Vector2.Lerp(target.Min, hole.Min, rest), high = Vector2.Lerp(target.Max, hole.Max, rest), size = veil.Rect.Size;
        hole = new(low, high - low);
        SpanVeil(OnPixel(low + new Vector2(RingWidth)), OnPixel(high - new Vector2(RingWidth)), size);
        Span(ring, low, high);
        float beat = (float)((Time.Now - begun) % Beat / Beat);
        Span(wave.Rect, low - new Vector2(WaveReach * beat), high + new Vector2(WaveReach * beat));
        wave.Color = Color.White with { A = 1 - beat };
        bubble.AnchoredPosition = PlaceOfBubble(size) - size / 2;
    }

    /// <summary>Below the control and the hand, as what the control is about mostly stands above it; else above, else beside it.</summary>
    Vector2 PlaceOfBubble(Vector2 size)
    {
        Vector2 half = bubble.Size / 2, least = half + new Vector2(Edge), most = size - least;
        float x = Math.Max(least.X, Math.Min(target.Center.X, most.X));
        float below = Math.Min(target.Min.Y - BubbleGap, handFoot) - half.Y, above = target.MaxY + BubbleGap + half.Y;
        if (below >= least.Y) return new(x, below);
        if (above <= most.Y) return new(x, above);
        return new(size.X - target.MaxX > target.Min.X ? Math.Min(target.MaxX + BubbleGap + half.X, most.X) : Math.Max(target.Min.X - BubbleGap - half.X, least.X), target.Center.Y);
    }

    /// <summary>Says one line after the other.</summary>
    void Say(ScreenLesson step)
    {
        if (!speech.Alive())
        {
            speech = Speech.Create(bubble.Object).Get<InstructionSequence>()!;
            foreach (string line in step.Lesson.Speech) speech.Sequence.Add(SpeechLine.Create(speech.Object, made => made.Get<Label>()!.Key = line));
        }
        if (!speech.HasEnded) return;
        speech.Object.Destroy();
        step.EndSpeech();
    }

    /// <summary>Where a control is, from the veil's lower left corner.</summary>
    Rect AreaOf(RectTransform control)
    {
        var corner = veil.Rect.Rect.Min;
        Vector2 low = veil.Rect.FromScreen(control.ToScreen(control.Rect.Min)) - corner, high = veil.Rect.FromScreen(control.ToScreen(control.Rect.Max)) - corner;
        return new(low - new Vector2(Margin), high - low + new Vector2(Margin * 2));
    }

    /// <summary>Between two of its pieces that met within a pixel the page would shine through.</summary>
    Vector2 OnPixel(Vector2 place)
    {
        var corner = veil.Rect.Rect.Min;
        return veil.Rect.FromScreen(Vector2.Round(veil.Rect.ToScreen(place + corner))) - corner;
    }

    /// <summary>Its edges lie below the ring, whose corners are round.</summary>
    void SpanVeil(Vector2 low, Vector2 high, Vector2 size)
    {
        Span(above, new(0, high.Y), size);
        Span(below, default, new(size.X, low.Y));
        Span(left, new(0, low.Y), new(low.X, high.Y));
        Span(right, new(high.X, low.Y), new(size.X, high.Y));
    }

    void Span(RectTransform piece, Vector2 low, Vector2 high) => (piece.OffsetMin, piece.OffsetMax) = (low, high - veil.Rect.Size);
}
