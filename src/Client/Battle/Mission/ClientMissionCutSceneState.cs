using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Opens a level: with the scene that the level brings, or else the first one with the heroes, who walk in.</summary>
sealed class ClientMissionCutSceneState(ClientMissionStateController stateController) : ClientMissionState(stateController)
{
    CutScene? cutScene;
    WalkIn? walkIn;
    FoePreparation? preparation;

    public override void OnStart(GameState state)
    {
        ClientManager.Instance?.PauseInput();
        var mission = state.Mission;
        var look = StateController.Look.Level(mission.LevelIndex);
        StateController.GoTo(mission);
        look.Light?.ApplyToRenderSettings(StateController.Scene);
        if (look.Music is { } music) AudioManager.Instance.PlayMusic(music);
        StateController.Curtain?.Open();
        var actors = StateController.Actors;
        preparation = new(mission.Level, actors);
        if (mission.IsFirstLevel && TutorialHelper.IsInTutorialMissionT0())
            EventSystem.Instance?.Broadcast(ConstEvents.Battle_Start, this, App.Tutor.Config.StartingMissionID, true);
        if (look.CutScene is { } scene)
            scene.Create(MapSingleton.Instance!.Object, made => (cutScene = made.Get<CutScene>()!).State = state);
        else if (mission.IsFirstLevel) walkIn = new(actors, StateController.Farewell, state);
    }

    public override void UpdateState(GameState state, float percent)
    {
        walkIn?.Update();
        preparation?.Update();
    }

    public override void OnExit(GameState state)
    {
        cutScene?.End();
        walkIn?.End();
        ClientManager.Instance?.ResumeInput();
    }
}
