using System.Collections;

namespace Core;

/// <summary>The player knows everything, and fights on to the end of the first battle.</summary>
sealed class MISSION_T0_WAIT_FOR_BATTLE_FINISH_Code(TutorialFlow flow,
    Lesson lesson) : TutorialComponent(flow, lesson.Step.ToString())
{
    public override void OnEnter(string? previousStep, object?[] entry)
    {
        App.EventSystem.Subscribe(ConstEvents.Battle_Finish, Finish);
        App.RoutineManager.StartRoutine(this, Praise());
    }

    public override void OnExit(string? nextStep, object?[] entry)
    {
        App.EventSystem.Unsubscribe(ConstEvents.Battle_Finish, Finish);
        App.RoutineManager.StopAllRoutines(this);
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Tutorial);
    }

    IEnumerator Praise()
    {
        var page = FirstBattle.Say(lesson);
        page.Praise();
        yield return page.Stay(MISSION_T0_CONSTANTS.PraiseDisplayTiming);
        page.IfAlive()?.Close();
    }

    void Finish(string happening, object? caller, IReadOnlyList<object?> values)
    {
        FirstBattle.GiveAll();
        if (values is [uint mission, bool hasWon, ..] && mission == Flow.StartingMissionID) Exit(mission, hasWon);
        else ExitTo(nameof(TutorialComponents.MISSION_T0_WAIT_FOR_BATTLE_START));
    }
}
