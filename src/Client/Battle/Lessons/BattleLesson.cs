using System.Collections;

namespace Core;

/// <summary>
/// A lesson of the first battle. It takes all controls away, hands over those that it teaches when the battle's script asks for
/// that, praises their use, and ends when the script goes on.
/// </summary>
abstract class BattleLesson(TutorialFlow flow, Lesson lesson,
    BattleLessonPlan plan) : TutorialComponent(flow, lesson.Step.ToString())
{
    TutorialBattlePopupHandler? page;
    bool isPraised;

    ConstEvents[] Happenings => [plan.Used, .. new[] { plan.Opens, plan.Closes }.OfType<ConstEvents>()];

    public override void OnEnter(string? previousStep, object?[] entry)
    {
        isPraised = false;
        FirstBattle.TakeControls();
        FirstBattle.Give(plan.ShownBefore, plan.UsableBefore);
        foreach (var happening in Happenings) App.EventSystem.Subscribe(happening, Hear);
        if (plan.Opens is null) Open();
    }

    public override void OnExit(string? nextStep, object?[] entry)
    {
        foreach (var happening in Happenings) App.EventSystem.Unsubscribe(happening, Hear);
        App.RoutineManager.StopAllRoutines(this);
        Hide();
        if (plan.Usable != BattleUIType.None) FirstBattle.Hands?.SetActive(false, BattleUIType.All);
        HandBack();
    }

    /// <summary>The player has used what he was to use, and it had an effect.</summary>
    protected virtual bool IsDone(IReadOnlyList<object?> values) => values is [true, ..];

    /// <summary>What still belongs to the lesson after the player has done it.</summary>
    protected virtual IEnumerator GoOn(TutorialBattlePopupHandler praise) =>
        praise.Stay(MISSION_T0_CONSTANTS.TimeBeforeHideInstruction);

    void Hear(string happening, object? caller, IReadOnlyList<object?> values)
    {
        if (happening == plan.Opens?.ToString()) Open();
        else if (happening == plan.Closes?.ToString()) Exit();
        else if (IsDone(values))
        {
            HandBack();
            if (!isPraised) App.RoutineManager.StartRoutine(this, Praise());
        }
    }

    void Open()
    {
        App.RoutineManager.StopAllRoutines(this);
        App.RoutineManager.StartRoutine(this, Teach());
    }

    IEnumerator Teach()
    {
        FirstBattle.Hands?.SetActive(false, BattleUIType.All);
        if (plan.Delay > 0) yield return Wait.Seconds(plan.Delay);
        Hide();
        FirstBattle.Give(plan.Shown, BattleUIType.None);
        page = FirstBattle.Say(lesson);
        page.Hand.Taught = plan.Taught;
        yield return null;
        FirstBattle.Give(plan.Shown, plan.Taught);
        FirstBattle.Hands?.SetEventThrowable(true, plan.Taught);
        FirstBattle.Hands?.EnableSkillQuickCastOnly(plan.CastsAtOnce);
    }

    IEnumerator Praise()
    {
        isPraised = true;
        AudioManager.Instance.PlayUIEffect($"interface/success-{plan.Note}");
        if (page.IfAlive() is { } shown)
        {
            shown.Praise();
            yield return GoOn(shown);
        }
        Hide();
        if (plan.Closes is null) Exit();
    }

    void HandBack()
    {
        FirstBattle.Give(plan.Shown, plan.Usable);
        FirstBattle.Hands?.SetEventThrowable(false, BattleUIType.All);
        FirstBattle.Hands?.EnableSkillQuickCastOnly(false);
    }

    void Hide()
    {
        page.IfAlive()?.Close();
        page = null;
    }
}
