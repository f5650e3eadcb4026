using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The end of a battle: its report, its last scene, and what is cleared away after that.</summary>
public partial class ClientManager
{
    /// <summary>Shows who has won, unless it is told otherwise.</summary>
    public BattleEndManager? EndManager { get; set; }

    /// <summary>How the battle went, for its report.</summary>
    protected virtual BattleOutcome Outcome => GameLogic!.Outcome;

    /// <summary>The step in which the battle ended.</summary>
    protected virtual uint LastStep => ClientTag;

    /// <summary>The battle can't begin or go on here. The player is told of it like of a room that couldn't be made.</summary>
    protected virtual void BreakDown() => EventSystem.Instance?.Broadcast(ConstEvents.Battle_Room_Error, this,
        new GameCreationFailure { StatusCode = GameCreationStatus.END_GAME_FAILED });

    /// <summary>Runs something without which there is no battle.</summary>
    protected internal Routine RunPart(IEnumerator part)
    {
        var flow = new Flow(part) { WillContinueOnExceptions = false };
        flow.OnException += _ => BreakDown();
        return flow.Start(this);
    }

    protected virtual void OnGameLogicEnd()
    {
        SaveStatistic(forceQuit: false);
        App.UserData.SaveToLocal();
        PauseInput();
    }

    protected void SaveStatistic(bool forceQuit)
    {
        if (GameLogic is not { } logic) return;
        var report = StatisticReport.Build(logic);
        report.FriendId = logic.Room.FindPlayerById(PlayerId)?.FriendID ?? "";
        (report.PortraitSwitches, report.LandscapeSwitches) = (ScreenPortraitTimes, ScreenLandscapeTimes);
        report.Result = forceQuit ? BattleOutcome.GIVE_UP : Outcome;
        App.Analytics.TrackEvent("completed", "Mission", JsonText.FromJson(report.ToDictionary().ToJsonString()));
    }

    /// <summary>Leaves the field for the scene in which the heroes cheer or mourn.</summary>
    protected internal void PlayBattleEndAnimation(LogicResult result)
    {
        if (GameLogic is not { } logic) return;
        views.End();
        if (result == LogicResult.LOGIC_RESULT_ERROR)
        {
            Log.Error("game logic error break.");
            BreakDown();
            return;
        }
        var state = logic.FindState(ClientTag);
        if (TeamId != Teams.Players) result = TurnRound(result, logic, state);
        uint standing = (uint)logic.Heroes.Count(hero => state?.Find<HeroState>(hero.Id) is { IsDead: false });
        bool hasWon = result != LogicResult.LOGIC_RESULT_FAILED;
        EventSystem.Instance?.Broadcast(ConstEvents.Battle_Finish, this, logic.Room.MissionID, hasWon, standing, ClientTag);
        if (EndManager == null || Scene.Get<BattleActors>(inactive: true) is not { } actors) return;
        var end = BattleEnd.Of(logic, result, PlayerId, ClientTag, LastStep, actors.Looks) with
        {
            MissedGoal = hasWon || standing == 0 ? null : Hud?.Objectives.FirstMissed,
        };
        if (hasWon) EndManager.PlayVictoryAnimation(end, Object);
        else EndManager.PlayDefeatAnimation(end, Object);
    }

    /// <summary>
    /// A battle tells how it ended for the first team. Won by another one, it is worth a star for each of its heroes that still
    /// stands.
    /// </summary>
    LogicResult TurnRound(LogicResult result, GameLogicFacade logic, GameState? state)
    {
        if (result != LogicResult.LOGIC_RESULT_FAILED) return LogicResult.LOGIC_RESULT_FAILED;
        int standing = logic.Heroes.Count(hero => hero.TeamId == TeamId && state?.Find<HeroState>(hero.Id) is { IsDead: false });
        return (LogicResult)Math.Clamp(standing, (int)LogicResult.LOGIC_RESULT_1_STAR, (int)LogicResult.LOGIC_RESULT_3_STAR);
    }

    /// <summary>The field and all that belongs to the fight there is seen no more.</summary>
    internal void LeaveField()
    {
        if (MapSingleton.Instance is not { } map) return;
        map.ModelContainer.ActiveSelf = map.GameplayCamera.Object.ActiveSelf = false;
        views.Leave();
    }

    /// <summary>Stops the battle for good and silences it. Its scene is to be left after that.</summary>
    public void ClearResources()
    {
        // It may still load, and would begin; or wait for the server, and tell so.
        StopAll();
        Announce(null);
        PauseInput();
        Pause(isBattleFx: false);
        // The fanfare ends by itself.
        if (AudioManager.Instance.MusicSource.Loop) AudioManager.Instance.StopMusic();
        AudioManager.Instance.ClearAllEffectSource();
        views.End();
        BattleAssetManager.Instance.Clear();
        GameLogic = null;
    }
}
