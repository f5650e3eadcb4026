using System.Collections;
using KelGameLogic;

namespace AppStates;

/// <summary>
/// A battle is fought. Once it is decided and its last scene was seen, the server hears of the result, and it is shown.
/// </summary>
public sealed class BattleAppState : State
{
    const string SceneName = "BattleScene";

    MissionEntry mission = null!;
    IReadOnlyList<uint>? heroes;
    GameFinishedData? finish;
    uint lastStep;
    bool isOnGameEndCalled, isEndAnimationReached, isReported, isRetry;

    static BattleRoomInfoDataManager Room => BattleRoomInfoDataManager.Instance;

    public override void OnEnter(Type? previous, object? entry)
    {
        mission = entry as MissionEntry ?? new(0, BattleSimulation.Mode.Singleplayer);
        (heroes, finish, lastStep) = (null, null, 0);
        isOnGameEndCalled = isEndAnimationReached = isReported = isRetry = false;

        Listen(ConstEvents.Core_BackPressedOnRoot, () => Log.Debug("The back key does nothing during a battle."));
        Listen(ConstEvents.Battle_Finish, (_, _, param) => lastStep = param is [_, _, _, uint step] ? step : 0);
        Listen(ConstEvents.BattleCleanup_OnGameEnd, (_, _, param) => EndAlone(param));
        Listen(ConstEvents.BattleCleanup_OnMultiplayerGameEnd, (_, _, param) => EndTogether(param));
        Listen(ConstEvents.BattleCleanup_EndAnimation, EndAnimation);
        Listen(ConstEvents.Battle_RetrySuggested, () => isRetry = true);
        Listen(ConstEvents.Battle_Room_Error, (_, _, param) => TellFailure(param));
        Listen(ConstEvents.Battle_Aborted, GoHome);
        BattleWindow.Remember();
        Run(Load());
    }

    static IEnumerator Load()
    {
        // The wait for the answer that has led here ends in this moment.
        var cover = SingleInstances.Get<WaitCover>();
        cover.Begin(SceneName);
        try { yield return Scene.Current.Load(SceneName, inBackground: true); }
        finally { cover.End(SceneName); }
        if (LessonBattles.IsFirst) App.UserData.StartVideo();
    }

    void EndAlone(IReadOnlyList<object?> param)
    {
        if (isOnGameEndCalled) return;
        isOnGameEndCalled = true;
        if (param is [uint, IReadOnlyList<uint> fighters]) heroes = fighters;
        else Log.Error("onBattleCleanupOnGameEnd: Lacking extra parameters.");
        Report();
    }

    void EndTogether(IReadOnlyList<object?> param)
    {
        finish = param is [GameFinishedData data, ..] ? data : null;
        isOnGameEndCalled = true;
        Report();
    }

    void EndAnimation()
    {
        isEndAnimationReached = true;
        Report();
    }

    /// <summary>Happens once, when the battle is over and its end was seen, whichever comes first.</summary>
    void Report()
    {
        if (!isOnGameEndCalled || !isEndAnimationReached || isReported) return;
        isReported = true;
        if (Room.Data.IsMultiplayer)
        {
            if (finish is null) GoHome();
            else AskForResult(UIResultsData.Of(finish, Room));
        }
        else if (heroes is null || ClientManager.Instance?.GameLogic is not { } logic) GoHome();
        else TellResult(UIResultsData.Of(logic, mission.Mode, lastStep, Room) with { IsRetry = isRetry });
    }

    /// <summary>Battles that nobody chose, such as those of the lessons, count nowhere.</summary>
    void TellResult(UIResultsData results)
    {
        if (Room.Mission is null) Show(new(results, null));
        else
        {
            var message = new UpdateMissionResult(results.MissionID, results.StarRating, results.Kills,
                results.HeroList.Select(hero => hero.HeroMetaID));
            Ask(message, answer => Show(new(results, new(answer))), Refuse);
        }
    }

    void AskForResult(UIResultsData results) =>
        Ask(new ViewMatchResultMessage(Room.Data.MatchID), answer => Show(new(results, new(answer))), Refuse);

    /// <summary>The box that tells why stands over home.</summary>
    bool Refuse(NETWORKCONSTANTS reason)
    {
        GoHome();
        return false;
    }

    void Show(PostBattleEntry entry) => Next<PostBattleAppState>(entry);

    void TellFailure(IReadOnlyList<object?> param)
    {
        var failure = param is [GameCreationFailure told, ..] ? told : new();
        Log.Warning($"room creation failed {failure.StatusCode}");
        var texts = LocalizationManager.Instance;
        string message = KeyOf(failure.StatusCode) is { } key ? texts.GetString(key) : $"{failure.StatusCode}";
        if (Room.Data.IsMultiplayer) message = texts.GetString(FateOf(failure), message);
        MessageBox.ShowErrorOk(texts.GetString("#MBOX_HEADER_ERROR"), message, _ => { if (IsCurrent) GoHome(); });
    }

    /// <summary>What becomes of a battle of several players.</summary>
    static string FateOf(GameCreationFailure failure) => failure.GoesOn switch
    {
        true => "#BATTLE_GOES_ON",
        false => "#BATTLE_UNDONE",
        null => "#BATTLE_MAY_GO_ON",
    };

    static string? KeyOf(GameCreationStatus status) => status switch
    {
        GameCreationStatus.PLAYER_JOIN_ROOM_TIME_OUT or GameCreationStatus.PLAYER_JOIN_ROOM_DATA_TIME_OUT =>
            "#ERROR_RELAY_PLAYER_JOIN_TIMEOUT",
        GameCreationStatus.PLAYER_LOADING_TIME_OUT => "#ERROR_RELAY_PLAYER_LOADING_TIMEOUT",
        GameCreationStatus.MATCHMAKING_ERROR or GameCreationStatus.DUPLICATE_PLAYER_ID
            or GameCreationStatus.PLAYER_JOIN_ROOM_FAILED
            or GameCreationStatus.CONNECTION_FAILED or GameCreationStatus.MST_DATA_MISSMATCH
            or GameCreationStatus.END_GAME_FAILED or GameCreationStatus.GAME_DESYNC => $"#ERROR_RELAY_{status}",
        _ => null,
    };

    void GoHome()
    {
        bool isLesson = LessonBattles.IsOne;
        if (isLesson) LessonBattles.GiveUp(this);
        BattleCleanup.Run();
        if (isLesson) LessonBattles.GoOn(this);
        else Next<HomeAppState>();
    }
}
