using System.Numerics;
using Core;
using Core.UI;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Game;

namespace Vorsk.Lessons.Tests;

/// <summary>A new player who does what his lessons ask for, with fingers and keys.</summary>
sealed class Pupil
{
    /// <summary>Frames from one press to the next.</summary>
    const int Rest = 6;

    readonly PlayedGame game;
    readonly Random random = new(18);
    readonly List<string> met = [];
    Vector2? pressed;
    int rest;
    bool isFilmOn;

    public Pupil(PlayedGame game)
    {
        this.game = game;
        Fighter = new(game.Input);
        game.Player = Act;
    }

    /// <summary>How he fights in the yard.</summary>
    public LessonPupil Fighter { get; set; }

    /// <summary>He watches the battles, and only reads what he is told there.</summary>
    public bool IsIdle { get; set; }

    /// <summary>
    /// Of ten presses, how many go anywhere. He also presses the back key then, and turns the window or puts it away.
    /// </summary>
    public int Stubbornness { get; set; }

    public static string Step => App.Tutor.Runner?.CurrentTutorialComponent ?? "";
    public static bool IsDone => App.UserData.Tutorial.IsFinished;

    public static bool HasReached(TutorialComponents step) =>
        IsDone || App.Tutor.IsTutorialFlowRunning && App.Tutor.IsCurrentStepAfter(step.ToString(), checkEqualTo: true);

    /// <summary>Presses Start, and goes on from there.</summary>
    /// <param name="from">Where his lessons begin; where he was last, if not said.</param>
    public void Begin(TutorialComponents? from = null)
    {
        game.Until(() => game.CanPress("Title/Start"), "the title");
        if (from is { } step) App.Tutor.DebugResetTo(step.ToString());
        game.Press("Title/Start");
    }

    public void Until(TutorialComponents step) => Until(() => HasReached(step), step.ToString());

    public void Until(Func<bool> condition, string what)
    {
        try { game.Until(condition, what, minutes: 5); }
        catch (TimeoutException e) { throw new TimeoutException($"{e.Message} after {this}", e); }
    }

    /// <summary>What he has met last.</summary>
    public override string ToString() => string.Join(", ", met.TakeLast(20));

    void Act(float seconds)
    {
        Remember(game.Box ?? $"{Step} in {App.StateManager.CurrentState}");
        AutoPlayChoice.IsOn = !IsIdle;
        SkipFilm();
        if (IsIdle) LessonPupil.ReadOn();
        else Fighter.Update(seconds);
        if (CoreUI.Instance?.GetCurrentPage(CoreUI.Layers.Dialogue) is DialogueController { IsWaiting: true } talk) talk.Skip();
        if (pressed is { } place) game.Input.Release(0, place);
        pressed = null;
        if (--rest > 0 || game.Box is null && !TutorialHelper.IsInTutorial()) return;
        rest = Rest;
        pressed = random.Next(10) < Stubbornness ? Try() : Next();
        if (pressed is { } next) game.Input.Press(0, next);
    }

    /// <summary>He holds a key down until it is over.</summary>
    void SkipFilm()
    {
        bool isOn = CoreUI.Instance?.GetCurrentPage(CoreUI.Layers.Overlay) is VideoOverlay;
        if (isOn == isFilmOn) return;
        isFilmOn = isOn;
        if (isOn) game.Input.PressKey(Key.Space);
        else game.Input.ReleaseKey(Key.Space);
    }

    void Remember(string what)
    {
        if (met.LastOrDefault() != what) met.Add(what);
    }

    /// <summary>What he is asked for, or else whatever can be pressed on the page in front.</summary>
    Vector2? Next()
    {
        var controls = game.Pressable().Where(LessonGate.Allows).ToList();
        // He presses in the middle of the ring.
        if (App.Tutor.Runner?.CurrentStep is ScreenLesson { Wanted: { } wanted } && Find(controls, wanted) is not null)
            return ((RectTransform)wanted.Transform).ScreenCentre();
        // Of a box he takes the first button, as soon as nothing covers it any more.
        if (game.Box is not null) controls.RemoveAll(control => control != game.BoxButtons[0]);
        else controls.RemoveAll(static control => control.GetInParents<CoreUIPage>() is not { Layer: > CoreUI.Layers.Menu });
        return controls.Count == 0 ? null : controls[random.Next(controls.Count)].Rect.ScreenCentre();
    }

    Vector2? Try()
    {
        int choice = random.Next(12);
        if (choice == 0) game.Turn();
        if (choice < 3) game.Scene.Suspend(choice == 2);
        if (choice == 1) game.Input.PressKey(Key.Escape);
        else game.Input.ReleaseKey(Key.Escape);
        var controls = game.Pressable();
        // He doesn't begin the whole game anew.
        return game.Box is not null || controls.Count == 0 ? null : controls[random.Next(controls.Count)].Rect.ScreenCentre();
    }

    static Control? Find(List<Control> controls, SceneObject wanted) =>
        controls.Find(control => control.Object == wanted)
            ?? controls.Find(control => control.Object.IsWithin(wanted) || wanted.IsWithin(control.Object));
}
