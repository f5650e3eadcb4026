using System.Numerics;
using Core;
using Core.UI;
using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>
/// Plays the game as somebody would who follows a list: a line names a button, as in "Title/Start", or a field and what is typed
/// into it, as in "Name = Kim"; "Escape" is the key. Each is used as soon as that is possible; a text is only waited for. Lines
/// that begin with "--" tell readers something.
/// </summary>
/// <param name="shots">Where to save a picture before each press; null for none.</param>
sealed class Route(GameHost host, IEnumerable<string> lines, string? shots)
{
    /// <summary>Seconds until a button must be there. Talks don't count, nor do battles unless they stand still.</summary>
    const float Patience = 60;

    /// <summary>Seconds for what moves to come to rest, also with a lesson that points at it, and for a last look.</summary>
    const float Rest = 0.5f, LessonRest = 1, Farewell = 2;

    /// <summary>Of a frame, in seconds, so that a page has some of them to come to rest in.</summary>
    public const float Longest = 0.15f;

    const string BackKey = "Escape";

    readonly Queue<string> steps =
        new(lines.Select(line => line.Trim()).Where(line => line.Length > 0 && !line.StartsWith("--", StringComparison.Ordinal)));
    readonly List<Hit> hits = [];
    float waited, ready;
    int taken, lastPress;
    bool isFilmOn, hasTurned;
    Vector2? pressed;

    /// <summary>Looks at everything in both shapes of the window before it presses.</summary>
    public bool Turns { get; init; }

    /// <exception cref="TimeoutException">A button never came.</exception>
    public void Update(float seconds)
    {
        TellOfFilm();
        if (pressed is { } down)
        {
            host.Input.Release(0, down);
            pressed = null;
            string name = Parts(steps.Peek())[0];
            // Buttons of a battle have acted by now, and may lie below what they have opened.
            bool hasActed = ControlFinder.Find(host.Scene, name)?.Get<BattleInputButton>() is { Held: true };
            // A box for a lost answer may have come over it in the meantime, and taken the press.
            if (hasActed || PlaceOf(name) is not null) steps.Dequeue();
            return;
        }
        if (ClientManager.Instance is null or { IsPaused: true }
            && CoreUI.Instance?.GetCurrentPage(CoreUI.Layers.Dialogue) is null) waited += seconds;
        if (!steps.TryPeek(out string? step))
        {
            if (waited > Farewell) End();
            return;
        }
        string[] parts = Parts(step);
        bool wasReady = ready > 0;
        ready = CanTake(parts[0]) ? ready + seconds : 0;
        if (ready > 0 && !wasReady) Log.Info($"{parts[0]} can be pressed after {Session.MillisecondsSinceStart - lastPress} ms");
        if (ready > (TutorialHelper.IsInTutorial() ? LessonRest : Rest)) Proceed(parts);
        else if (waited > Patience) throw Lost(parts[0]);
    }

    static string[] Parts(string step) => step.Split('=', 2, StringSplitOptions.TrimEntries);

    void TellOfFilm()
    {
        bool wasFilmOn = isFilmOn;
        isFilmOn = CoreUI.Instance?.GetCurrentPage(CoreUI.Layers.Overlay)
            is VideoOverlay { Video.CurrentVideoPlayer.IsPlaying: true };
        if (isFilmOn && !wasFilmOn) Log.Info($"The film begins after {Session.MillisecondsSinceStart - lastPress} ms");
    }

    void Proceed(string[] parts)
    {
        if (Turns && !hasTurned) Turn(parts[0]);
        else Take(parts);
    }

    void Turn(string name)
    {
        Shoot(name);
        host.TurnWindow();
        (hasTurned, ready) = (true, 0);
    }

    void Take(string[] parts)
    {
        Shoot(parts[0]);
        if (parts[0] == BackKey)
        {
            host.Input.PressKey(Key.Escape);
            host.Input.ReleaseKey(Key.Escape);
        }
        else if (!IsText(ControlFinder.Find(host.Scene, parts[0])!))
        {
            pressed = PlaceOf(parts[0]);
            host.Input.Press(0, pressed!.Value);
        }
        if (parts.Length > 1) ControlFinder.Find(host.Scene, parts[0])!.Get<TextField>()!.Text = parts[1];
        if (pressed is null) steps.Dequeue();
        (waited, ready, hasTurned, lastPress) = (0, 0, false, Session.MillisecondsSinceStart);
    }

    bool CanTake(string name) => name == BackKey
        ? host.Interface.Pointers.Enabled && MainUI.Instance is { IsNavigating: false } : PlaceOf(name) is not null;

    /// <summary>Where a finger has to come down; null while that would do nothing.</summary>
    Vector2? PlaceOf(string name)
    {
        if (!host.Interface.Pointers.Enabled
            || ControlFinder.Find(host.Scene, name) is not { Transform: RectTransform rect } found) return null;
        if (found.Get<Control>() is { } control && (!control.Usable || !LessonGate.Allows(control))) return null;
        var middle = rect.ToScreen(rect.Rect.Center);
        if (IsText(found)) return middle;
        host.Interface.HitAll(middle, hits);
        if (hits.Count > 0 && hits[0].Object.IsWithin(found)) return middle;
        if (found.GetInParents<ScrollView>() is { } list) Roll(list, middle);
        return null;
    }

    static bool IsText(SceneObject found) => found.Get<Label>() is not null;

    /// <summary>Turns the mouse wheel over a list until something in it comes into view.</summary>
    void Roll(ScrollView list, Vector2 wanted)
    {
        var middle = list.Rect.ScreenCentre();
        host.Input.Hover(middle);
        host.Input.Roll(new(0, wanted.Y > middle.Y ? 1 : -1));
    }

    void End()
    {
        Shoot("end");
        Log.Info("The route is done.");
        host.Window.Closing = true;
    }

    TimeoutException Lost(string name)
    {
        Shoot("lost");
        return new($"The route stops at '{name}': {WhyNot(name)}.");
    }

    string WhyNot(string name) =>
        ControlFinder.Find(host.Scene, name) is not { } found ? "it isn't there"
        : found.Get<Control>() is { Usable: false } ? "it is off"
        : found.Get<Control>() is { } control && !LessonGate.Allows(control) ? "the lesson asks for something else"
        : !host.Interface.Pointers.Enabled ? "nothing can be touched"
        : $"{(hits.Count > 0 ? hits[0].Object.Name : "nothing")} lies over it";

    void Shoot(string name)
    {
        if (shots is not null) host.SavePicture(Path.Combine(shots, $"{++taken:00}-{name.Replace('/', '-')}.png"));
    }
}
