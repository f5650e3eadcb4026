using System.Collections;
using static Core.TutorialComponents;
using static Vorsk.Client.LocalizationManager;

namespace Core;

/// <summary>Welcomes the player to the first battle, and sees to it that the lessons go on however that battle ends.</summary>
sealed class MISSION_T0_WAIT_FOR_BATTLE_START_Code(TutorialFlow flow,
    Lesson lesson) : TutorialComponent(flow, lesson.Step.ToString())
{
    TutorialWelcome? page;

    public override void OnEnter(string? previousStep, object?[] entry)
    {
        App.EventSystem.Subscribe(ConstEvents.Battle_Finish, GoOnAfterBattle);
        App.EventSystem.Subscribe(ConstEvents.Battle_Start, Begin);
    }

    public override void OnExit(string? nextStep, object?[] entry)
    {
        App.EventSystem.Unsubscribe(ConstEvents.Battle_Start, Begin);
        App.RoutineManager.StopAllRoutines(this);
        page.IfAlive()?.Close();
    }

    /// <summary>The battle tells of its introduction, and then of itself.</summary>
    void Begin(string happening, object? caller, IReadOnlyList<object?> values)
    {
        if (values is not [uint mission, ..] || mission != Flow.StartingMissionID) return;
        if (values is [_, true]) App.RoutineManager.StartRoutine(this, Welcome());
        else
        {
            FirstBattle.TakeControls();
            Exit();
        }
    }

    IEnumerator Welcome()
    {
        page = CoreUI.ShowPage<TutorialWelcome>(made => made.Greeting = lesson.Hint);
        yield return Wait.Seconds(MISSION_T0_CONSTANTS.WelcomeDuration);
        page.IfAlive()?.Close();
    }

    /// <summary>Holds from the first step to the end of the battle, whichever lesson that comes in.</summary>
    void GoOnAfterBattle(string happening, object? caller, IReadOnlyList<object?> values)
    {
        Log.Info("The first battle is over, and its lessons with it.");
        App.EventSystem.Unsubscribe(ConstEvents.Battle_Finish, GoOnAfterBattle);
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Tutorial);
        FirstBattle.GiveAll();
        uint mission = values is [uint id, ..] ? id : 0;
        if (mission == Flow.StartingMissionID)
        {
            ExitTo(nameof(MISSION_T1_PREDIALOGUE_BEGIN), true);
            return;
        }
        ExitTo(nameof(MISSION_T0_WAIT_FOR_BATTLE_START));
        MessageBox.ShowErrorOk(Text("#MBOX_HEADER_ERROR"), Text("#MBOX_MSG_MISSIONMISMATCH", Flow.StartingMissionID, mission),
            _ => AppStates.DefaultCallback.ForceRestart());
    }
}
