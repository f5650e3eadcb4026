using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Shows the mission itself: the land of its levels, and what happens between them. It follows the simulation and decides
/// nothing.
/// </summary>
[Needs(typeof(WayPointsHandler))]
public sealed class ClientMissionStateController : Component, IBattleView
{
    LevelObstacles obstacles = null!;
    ZoneIndicators zones = null!;
    ClientMissionState? currentState;
    SceneObject? endPopup;

    /// <summary>What obstacles are made of whose level names nothing.</summary>
    public PropModel? ObstaclePiece { get; set; }

    /// <summary>Where an obstacle comes or goes.</summary>
    public Template? ObstacleDust { get; set; }

    /// <summary>Marks the area that the heroes have to reach.</summary>
    public Template? ZoneIndicator { get; set; }

    /// <summary>Where those vanish who have walked in with the hero.</summary>
    public Template? Farewell { get; set; }

    /// <summary>Where heroes leave the ground between two levels.</summary>
    public Template? LeapDust { get; set; }

    /// <summary>Says how the battle has ended.</summary>
    public Template? EndPopup { get; set; }

    public Curtain? Curtain { get; set; }

    public MissionLook Look { get; private set; } = new();
    internal BattleActors Actors { get; private set; } = null!;
    public WayPointsHandler WayPointHandler => Get<WayPointsHandler>()!;

    void IBattleView.Begin(GameLogicFacade logic)
    {
        currentState = null;
        Actors = Scene.Get<BattleActors>()!;
        (obstacles, zones) = (new(ObstaclePiece, Actors.Effects, ObstacleDust), new(ZoneIndicator));
        Look = new MissionLooks(Scene.Templates, logic.Data).Find(logic.Mission.Data.Id);
        WayPointHandler.Init(logic.Mission, Look);
    }

    void IBattleView.OnPhase(LevelPhase phase, GameState state)
    {
        currentState?.OnExit(state);
        currentState = phase switch
        {
            LevelPhase.Intro => new ClientMissionCutSceneState(this),
            LevelPhase.Playing => new ClientMissionLevelState(this),
            LevelPhase.Finished => new ClientMissionLevelFinishState(this),
            _ => new ClientMissionLevelTransitionState(this),
        };
        currentState.OnStart(state);
    }

    void IBattleView.OnFrame(GameState state, float fraction)
    {
        obstacles.Update(state.Mission);
        zones.Update(state);
        currentState?.UpdateState(state, fraction);
    }

    void IBattleView.End() => zones.Clear();

    void IBattleView.Leave() => HideEnd();

    /// <summary>Elsewhere nobody stands in the light of a level.</summary>
    protected override void Removed() => new LevelVisualSetting().ApplyToRenderSettings(Scene);

    /// <param name="word">The key of what is said.</param>
    internal void ShowEnd(bool hasWon, string word) => endPopup = EndPopup?.Create(Object, popup =>
    {
        var handler = popup.Get<BattleEndAnimationPopupHandler>()!;
        (handler.HasWon, handler.Word) = (hasWon, word);
    });

    internal void HideEnd() => endPopup.IfAlive()?.Destroy();

    /// <summary>Moves the map, with all that stands on it, to the land of a level.</summary>
    internal void GoTo(MissionState mission)
    {
        var wayPoint = WayPointHandler.GetWayPoint(mission.LevelIndex);
        MapSingleton.Instance!.Transform.Position = wayPoint.Transform.Position;
        obstacles.Show(mission.Level, Look.Level(mission.LevelIndex), wayPoint);
        zones.Show(mission.Level, wayPoint);
        WayPointHandler.Enter(mission.LevelIndex);
    }
}
