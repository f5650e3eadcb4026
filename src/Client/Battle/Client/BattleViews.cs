using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Calls all views of a battle in turn. A fault in one of them must not stop the others.</summary>
sealed class BattleViews
{
    readonly List<IBattleView> views = [];
    GameLogicFacade? logic;
    LevelPhase? phase;

    /// <summary>All views of the scene follow the battle from now on.</summary>
    public void Begin(Scene scene, GameLogicFacade battle)
    {
        scene.GetAll(views, inactive: true);
        logic = battle;
        foreach (var view in views) Guard(view, (view, battle), static at => at.view.Begin(at.battle));
    }

    public void OnStep(GameState state)
    {
        if (logic == null) return;
        if (PhaseOf(state.Mission) is { } now && now != phase)
        {
            phase = now;
            foreach (var view in views) Guard(view, (view, now, state), static at => at.view.OnPhase(at.now, at.state));
        }
        foreach (var view in views) Guard(view, (view, state), static at => at.view.OnStep(at.state));
    }

    public void OnFrame(GameState state, float fraction)
    {
        if (logic == null) return;
        foreach (var view in views) Guard(view, (view, state, fraction), static at => at.view.OnFrame(at.state, at.fraction));
    }

    public void OnPause(bool paused)
    {
        foreach (var view in views) Guard(view, (view, paused), static at => at.view.OnPause(at.paused));
    }

    public void End()
    {
        if (logic == null) return;
        logic = null;
        foreach (var view in views) Guard(view, view, static at => at.End());
    }

    public void Leave()
    {
        foreach (var view in views) Guard(view, view, static at => at.Leave());
    }

    static LevelPhase? PhaseOf(MissionState mission) => mission.Running switch
    {
        LevelIntroState => LevelPhase.Intro,
        MissionLevelState => LevelPhase.Playing,
        MissionLevelFinishState => LevelPhase.Finished,
        LevelTransitionState => LevelPhase.Transition,
        _ => null,
    };

    static void Guard<T>(IBattleView view, T arguments, Action<T> call)
    {
        try { call(arguments); }
        catch (Exception e) { Log.Error($"{view.GetType().Name}: {e.Message}", e); }
    }
}
