using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Opens a level: with the scene that the level brings, or else, before the first level, with the heroes walking in.
/// </summary>
sealed class ClientMissionCutSceneState(ClientMissionStateController stateController) : ClientMissionState(stateController)
{
    SceneObject? directorObject;
    WalkIn? walkIn;
    FoePreparation? preparation;

    static MapSingleton Map => MapSingleton.Instance!;

    public override void OnStart(GameState state)
    {
        var mission = state.Mission;
        var look = StateController.Look.Level(mission.LevelIndex);
        StateController.GoTo(mission);
        look.Light?.ApplyToRenderSettings(StateController.Scene);
        if (look.Music is { } music) AudioManager.Instance.PlayMusic(music);
        StateController.Curtain?.Open();
        if (Map.GetInChildren<BattleActors>() is { } actors) preparation = new(mission.Level, actors);
        if (look.CutScene is { } cutScene) Direct(cutScene, look, state);
        else if (mission.IsFirstLevel) walkIn = new WalkIn(Map, StateController.Farewell, state);
    }

    public override void UpdateState(GameState state, float percent)
    {
        walkIn?.Update();
        preparation?.Update();
    }

    public override void OnExit(GameState state)
    {
        directorObject?.Destroy();
        walkIn?.End();
        Map.GameplayCamera.Object.ActiveSelf = true;
        ClientManager.Instance?.ResumeInput();
    }

    /// <summary>Lets the scene's timeline play with figures of those who fight here.</summary>
    void Direct(Template cutScene, LevelLook look, GameState state)
    {
        directorObject = cutScene.Create(Map.Object);
        ClientManager.Instance?.PauseInput();
        Map.GameplayCamera.Object.ActiveSelf = false;
        if (directorObject.GetInChildren<Timeline>() is not { } timeline) return;
        Bind("bossmodel", look.Boss);
        Bind("bossmodel1", look.SecondBoss);
        if (Map.GetInChildren<BattleActors>() is { } actors && ClientManager.Instance?.CurrentSelectedHeroState is { } hero)
            Bind("playermodel", actors.Looks.Fighter(hero).Figure);
        timeline.Play();

        void Bind(string track, FigureModel? figure)
        {
            if (figure == null || timeline.Track(track) is not { } at) return;
            at.Bound = new SceneObject(track, directorObject);
            at.Bound.Add<Figure>(shown => shown.Model = figure);
        }
    }
}
