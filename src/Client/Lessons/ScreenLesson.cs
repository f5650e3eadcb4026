using System.Collections;
using System.Globalization;

namespace Core;

/// <summary>A step that asks for one press on a screen, or waits for something, as its lesson tells.</summary>
public sealed class ScreenLesson(TutorialFlow flow, Lesson lesson, string name) : TutorialComponent(flow, name)
{
    Routine? farewell;

    public Lesson Lesson => lesson;

    /// <summary>What the player is asked for now; empty while the step only waits.</summary>
    public string Hint { get; private set; } = "";

    /// <summary>The only controls that act now: the first of them that is there.</summary>
    public IReadOnlyList<string> At { get; private set; } = [];

    /// <summary>The one to press; null while it isn't there.</summary>
    public SceneObject? Wanted =>
        At.Select(static path => ControlFinder.Find(Scene.Current, path)).FirstOrDefault(static found => found is not null);

    public override void OnEnter(string? previousStep, object?[] entry)
    {
        if (lesson.PassesThrough && entry is [true, ..])
        {
            Leave(to: null, isThere: true);
            return;
        }
        (Hint, At) = (lesson.Hint, lesson.At);
        if (At.Count > 0 || lesson.Speech.Count > 0) LessonHintPage.Bring();
        foreach (var happening in Happenings) App.EventSystem.Subscribe(happening, React);
        if (lesson.LeadsHome && MainUI.Instance is { } hub) GoHome(hub);
        if (lesson.Reactions.Count > 0 || lesson.Speech.Count > 0 || lesson.Step == TutorialComponents.END) return;
        Log.Error($"{StepName} waits for nothing.");
        Leave(to: null, lesson.IsThere);
    }

    public override void OnExit(string? nextStep, object?[] entry)
    {
        (Hint, At) = ("", []);
        farewell?.Stop();
        foreach (var happening in Happenings) App.EventSystem.Unsubscribe(happening, React);
    }

    /// <summary>All lines were said.</summary>
    public void EndSpeech() => Leave(to: null, lesson.IsThere);

    IEnumerable<ConstEvents> Happenings => lesson.Reactions.Select(reaction => reaction.Event).Distinct();

    void React(string eventName, object? caller, IReadOnlyList<object?> values)
    {
        var reaction = lesson.Reactions.Find(reaction => reaction.Event.ToString() == eventName && Fits(reaction, values));
        if (reaction is null || farewell is { Running: true }) return;
        if (reaction.Hint.Length > 0) (Hint, At) = (reaction.Hint, reaction.At);
        else if (reaction.Notice.Length > 0) Explain(reaction);
        else if (lesson.Seconds > 0) farewell = App.RoutineManager.StartRoutine(this, LeaveLater(reaction));
        else Leave(reaction);
    }

    void GoHome(MainUI hub)
    {
        if (hub.CurrentScreen is HomeUI { IsArriving: false }) Leave(to: null, isThere: false);
        else hub.ShowTab(nameof(HomeUI));
    }

    void Explain(When reaction)
    {
        (Hint, At) = ("", []);
        MessageBox.ShowOk(Text("#MBOX_HEADER_NOTICE"), Text(reaction.Notice),
            _ => { if (Flow.FlowRunner?.CurrentTutorialComponent == StepName) Leave(reaction); });
    }

    IEnumerator LeaveLater(When reaction)
    {
        yield return Wait.UnscaledSeconds(lesson.Seconds);
        Leave(reaction);
    }

    void Leave(When reaction) => Leave(reaction.To, reaction.IsThere || lesson.IsThere);

    void Leave(TutorialComponents? to, bool isThere)
    {
        object?[] entry = isThere ? [true] : [];
        if (to is { } step) ExitTo(step.ToString(), entry);
        else Exit(entry);
    }

    /// <summary>Numbers are compared by their value, since some tell them with 32 bits and some with 64.</summary>
    bool Fits(When reaction, IReadOnlyList<object?> values)
    {
        if (reaction.AtLeast is { } least) return values.Count > 0 && NumberOf(values[0]) >= least;
        if (values.Count < reaction.Is.Count) return false;
        for (int i = 0; i < reaction.Is.Count; i++)
            if (!string.Equals(Convert.ToString(values[i], CultureInfo.InvariantCulture), ValueOf(reaction.Is[i]),
                StringComparison.OrdinalIgnoreCase)) return false;
        return true;
    }

    /// <returns>Null for something else, which then fits nothing.</returns>
    long? NumberOf(object? value)
    {
        if (value is IConvertible and not string) return Convert.ToInt64(value, CultureInfo.InvariantCulture);
        Log.Error($"{StepName} can't compare '{value}' with a number.");
        return null;
    }

    string ValueOf(string written) => written switch
    {
        "@hero" => Number(Flow.TutorialHeroMetaID),
        "@shop" => Number(Flow.ShopID),
        "@mission" => Number(Flow.FirstMissionID),
        "@boss" => Number(Flow.BossMissionID),
        "@dialogue" => Number(Flow.PrologueDialogueID),
        _ => written,
    };

    static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);

    static string Text(string key) => LocalizationManager.Instance.GetString(key);
}
