using System.Numerics;

namespace Core;

/// <summary>
/// Shows what the present step of the lessons asks for: a veil with a hole around the control, a hand that presses it, and a few words.
/// It waits until the control is there and stands still, and follows it when the window changes.
/// </summary>
public sealed class LessonHintPage : CoreUIPage
{
    const float Margin = 16, BubbleGap = 60, Stillness = 0.15f;

    /// <summary>How much of the way the hole closes in within a second is left after it.</summary>
    const float LeftAfterASecond = 0.00001f;

    [Child] readonly CanvasGroup veil = null!;
    [Child("Veil/Above")] readonly RectTransform above = null!;
    [Child("Veil/Below")] readonly RectTransform below = null!;
    [Child("Veil/Left")] readonly RectTransform left = null!;
    [Child("Veil/Right")] readonly RectTransform right = null!;
    [Child("Veil/Ring")] readonly RectTransform ring = null!;
    [Child] readonly RectTransform bubble = null!;
    [Child("Bubble/Words")] readonly Label words = null!;
    [Child] readonly HandPointer hand = null!;

    Rect target, hole;
    float stillFor;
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
        hole = new(default, veil.Rect.Size);
        hand.StartPress(control, new(0, -90), duration: 1.2f, loopCount: -1, pauseDuration: 0.3f);
    }

    void End()
    {
        shown = "";
        hand.StopPointer();
    }

    void PointAgain(Control refused) => End();

    void Place()
    {
        float left = MathF.Pow(LeftAfterASecond, Scene.Clock.UnscaledDelta);
        Vector2 low = Vector2.Lerp(target.Min, hole.Min, left), high = Vector2.Lerp(target.Max, hole.Max, left), size = veil.Rect.Size;
        hole = new(low, high - low);
        Span(above, new(0, high.Y), size);
        Span(below, default, new(size.X, low.Y));
        Span(this.left, new(0, low.Y), new(low.X, high.Y));
        Span(right, new(high.X, low.Y), new(size.X, high.Y));
        Span(ring, low, high);
        // Where there is most room: above the control or below it, else beside it.
        float reach = bubble.Height / 2 + BubbleGap, x = size.X / 2;
        float y = size.Y - target.MaxY > target.Min.Y ? target.MaxY + reach : target.Min.Y - reach;
        if (y < bubble.Height / 2 || y > size.Y - bubble.Height / 2)
        {
            y = target.Center.Y;
            float aside = bubble.Width / 2 + BubbleGap;
            x = size.X - target.MaxX > target.Min.X ? Math.Min(target.MaxX + aside, size.X - bubble.Width / 2) : Math.Max(target.Min.X - aside, bubble.Width / 2);
        }
        bubble.AnchoredPosition = new Vector2(x, y) - size / 2;
    }

    /// <summary>Says one line after the other, in the middle of the page.</summary>
    void Say(ScreenLesson step)
    {
        if (!speech.Alive())
        {
            bubble.AnchoredPosition = default;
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

    void Span(RectTransform piece, Vector2 low, Vector2 high) => (piece.OffsetMin, piece.OffsetMax) = (low, high - veil.Rect.Size);
}
