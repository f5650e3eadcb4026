using System.Numerics;

namespace Core;

/// <summary>
/// Shows what the present step of the lessons asks for: a veil with a hole around the control, a hand that presses it, and a few
/// words. It waits until the control is there and stands still, and follows it when the window changes.
/// </summary>
public sealed class LessonHintPage : CoreUIPage
{
    /// <summary>
    /// Seconds for which a control has stood still when the hand comes, and for which the hand rests between two taps.
    /// </summary>
    const float Stillness = 0.15f, HandRest = 0.3f;

    [Child] readonly LessonVeil veil = null!;
    [Child] readonly RectTransform bubble = null!;
    [Child("Bubble/Words")] readonly Label words = null!;
    [Child] readonly HandPointer hand = null!;

    Rect target;
    float stillFor;
    (Vector2 Screen, Vector2 Middle) place;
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

    static ScreenLesson? Step =>
        TutorialHelper.IsInTutorial() ? TutorialManager.Instance!.Runner!.CurrentStep as ScreenLesson : null;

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
        veil.Fade(shows);
        (bubble.Object.ActiveSelf, words.Object.ActiveSelf) = (shows || speech.Alive(), !speech.Alive());
        if (shows) veil.CloseIn(target);
        if (speech.Alive() && place.Screen != veil.Size) Put(Places.ForSpeech(MainUI.Instance?.Object.Parent));
        bubble.AnchoredPosition = place.Middle - veil.Size / 2;
    }

    BubblePlace Places => new(veil, bubble.Size);

    void Put(Vector2 middle) => place = (veil.Size, middle);

    void Follow(RectTransform? control)
    {
        var now = control is null ? default : veil.AreaOf(control);
        bool still = control is not null && Vector2.Distance(now.Min, target.Min) + Vector2.Distance(now.Max, target.Max) < 4;
        stillFor = still ? stillFor + Scene.Clock.UnscaledDelta : 0;
        target = now;
    }

    void Begin(RectTransform control)
    {
        shown = Step!.Hint;
        words.Text = LocalizationManager.Instance.GetString(shown);
        veil.Open();
        // A card may stand for the button in it.
        var pressed = control.GetInChildren<Control>()?.Rect ?? control;
        Put(Places.At(target, pressed));
        hand.StartTap(pressed, LessonVeil.Beat, HandRest);
    }

    void End()
    {
        shown = "";
        hand.StopPointer();
    }

    void PointAgain(Control refused) => End();

    /// <summary>Says one line after the other.</summary>
    void Say(ScreenLesson step)
    {
        if (!speech.Alive())
        {
            (speech, place) = (Speech.Create(bubble.Object).Get<InstructionSequence>()!, default);
            foreach (string line in step.Lesson.Speech)
                speech.Sequence.Add(SpeechLine.Create(speech.Object, made => made.Get<Label>()!.Key = line));
        }
        if (!speech.HasEnded) return;
        speech.Object.Destroy();
        step.EndSpeech();
    }
}
