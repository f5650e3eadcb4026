using KelGameLogic;
using Microsoft.Data.Sqlite;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>
/// A battle of several players. It fights the same battle as their clients, and so knows how it ends, whatever they say. It has
/// no clock and no sockets: what comes from players and the time go in, texts for players come out.
/// </summary>
/// <param name="tell">Gets the player's number, or 0 for all who are there.</param>
/// <param name="ended">Gets the result before the players do; null if the battle couldn't begin or go on.</param>
sealed class BattleRoom(
    BattleRoomInfoData info, IReadOnlyList<Seat> seats, MstDataManager records, long now, Action<uint, string> tell,
    Action<GameFinishedData?> ended)
{
    /// <summary>Times in milliseconds.</summary>
    const long TimeToJoin = 30_000, TimeToLoad = 60_000, ProgressPause = 200, Farewell = 10_000, BetweenTries = 1000;

    const int MostStepsAtOnce = 10;

    /// <summary>
    /// For steps that may still run again: all players then hear of a player's orders once more. No hand gives as many.
    /// </summary>
    const int MostOrders = 200;

    enum Stage { Joining, Loading, Playing, Over }

    readonly GameLogicFacade battle = new(records, isServer: true);
    Stage stage;
    GameFinishedData? finished;
    long since = now, progressAt, triedAt;
    uint steps;

    public BattleRoomInfoData Info => info;
    public IReadOnlyList<Seat> Seats => seats;

    /// <summary>Nothing more will happen.</summary>
    public bool IsClosed { get; private set; }

    public bool IsOver => stage == Stage.Over;

    /// <summary>Why it can't be kept yet how the battle has ended, as on a full disk.</summary>
    public SqliteException? Trouble { get; private set; }

    /// <summary>
    /// For tests and developers: the clients compare each step, not only a few. That costs many times the steps themselves.
    /// </summary>
    public bool SendsHashes { get => battle.HashLogging; init => battle.HashLogging = value; }

    public GameLogicFacade Battle => battle;

    /// <summary>Nobody is here any more, and nobody earns anything here.</summary>
    bool IsAbandoned => seats.All(seat => seat is { IsIn: false, Account: 0 });

    /// <summary>Whether a player is here, or on his way.</summary>
    public bool Awaits(long account) => seats.Any(seat => seat.Account == account && !seat.IsLost);

    /// <returns>Null for somebody who has no place here, or has taken it already.</returns>
    public Seat? Enter(long account, long time)
    {
        var seat = stage == Stage.Joining
            ? seats.FirstOrDefault(seat => (seat.Account == account || seat.Account == 0) && !seat.IsIn && !seat.IsLost)
            : null;
        seat?.Enter(time);
        return seat;
    }

    public void Take(Seat seat, RelayCode code, string text, long time)
    {
        if (!seat.IsIn) return;
        seat.HeardAt = time;
        switch (code)
        {
            case RelayCode.JoinData when stage == Stage.Joining: TakeJoinData(seat, text); break;
            case RelayCode.LoadingProgress when stage == Stage.Loading: TakeProgress(seat, text); break;
            case RelayCode.PlayerAction when stage == Stage.Playing: TakeOrder(seat, text); break;
            case RelayCode.Snapshot: Report(seat, text); break;
        }
    }

    /// <summary>The server knows better than they what its players bring. Only of free places it knows nothing.</summary>
    void TakeJoinData(Seat seat, string text)
    {
        if (seat.Account == 0)
        {
            if (RoomRecord.FromJson<PlayerJoinData>(text) is not { } join) return;
            seat.Bring(join.PlayerInfo);
            info.MissionID = join.MissionId;
        }
        seat.HasJoinData = true;
    }

    /// <summary>For a client that fights another battle than the room. A world is long, and nobody needs a second one.</summary>
    void Report(Seat seat, string step)
    {
        if (seat.HasReport || battle.GetDesyncInfo(step) is not { } report) return;
        seat.HasReport = true;
        tell(seat.Number, report.ToJson());
    }

    void TakeProgress(Seat seat, string text)
    {
        if (RoomRecord.FromJson<LoadingProgressData>(text) is { } progress)
            seat.Progress = new() { PlayerId = seat.Number, Progress = progress.Progress, Total = progress.Total };
    }

    /// <summary>What a player may not order is dropped. The simulation refuses the rest by itself.</summary>
    void TakeOrder(Seat seat, string text)
    {
        if (PlayerActionData.FromJson(text, records) is not { } order) return;
        uint hero = HeroEntity.ObjectIdOf(seat.Player, heroIndex: 0);
        bool isHis = order.PlayerId == seat.Number
            && (order.OwnerId == hero || order.OwnerId == seat.Number && IsForPlayers(order.ActionId));
        // Nobody else hears of a position beside a target, and they would fight another battle.
        bool isAimedOnce = order.TargetId == 0 || order.TargetPosition == FVector.Zero;
        bool isInTime = OrderDelay.IsInTime(order, battle.ServerStep);
        if (!isHis || !isAimedOnce || !isInTime || HasOrderedTooMuch(seat)) return;
        if (order.ActionId == battle.GameData.ContinueActionId && !MayGetUp(seat, hero, order.ExeTag)) return;
        battle.ReceiveCommandJson(text);
    }

    bool HasOrderedTooMuch(Seat seat)
    {
        uint step = battle.ServerStep, settled = step - Math.Min(step, OrderDelay.Latest);
        return battle.Inbox.CountFrom(settled, seat.Number) >= MostOrders;
    }

    /// <summary>Heroes know what they can do. The battle would let a player himself do whatever any hero or foe can.</summary>
    bool IsForPlayers(uint action)
    {
        var data = battle.GameData;
        return action == data.AutoPlayOnActionId || action == data.AutoPlayOffActionId || action == data.ContinueActionId
            || action == data.SwitchHeroActionId;
    }

    /// <summary>Whoever gets up by himself by then has paid for nothing, and has it back in the end.</summary>
    bool MayGetUp(Seat seat, uint hero, uint step) =>
        battle.Current.Find(hero)?.Running is HeroContinueState fallen && fallen.LiesAfter(step) && seat.Revivals.Use(step);

    public Revivals RevivalsOf(long account) => seats.First(seat => seat.Account == account).Revivals;

    /// <summary>The player has gone.</summary>
    public void Leave(Seat seat) => seat.Leave();

    /// <summary>Does what is due by this time.</summary>
    public void Beat(long time)
    {
        foreach (var seat in seats)
            if (seat.IsSilent(time)) Leave(seat);
        switch (stage)
        {
            case Stage.Joining: WaitForAll(time); break;
            case Stage.Loading: WaitForLoading(time); break;
            case Stage.Playing when IsAbandoned: Enter(Stage.Over, time); break;
            case Stage.Playing: Play(time); break;
            case Stage.Over: Close(time); break;
        }
    }

    void Enter(Stage next, long time) => (stage, since) = (next, time);

    void Close(long time)
    {
        if (Trouble is not null && time - triedAt >= BetweenTries) KeepEnd(time);
        IsClosed = Trouble is null && (time - since > Farewell || seats.All(seat => !seat.IsIn));
    }

    /// <summary>On a full disk it is tried until there is room, as nobody's reward may be lost.</summary>
    void KeepEnd(long time)
    {
        triedAt = time;
        try
        {
            ended(finished);
            Trouble = null;
        }
        catch (SqliteException e) when (Database.MayPass(e))
        {
            Trouble = e;
        }
    }

    void WaitForAll(long time)
    {
        if (seats.All(seat => seat is { IsIn: true, HasJoinData: true }))
        {
            Enter(Stage.Loading, time);
            tell(0, new RoomSetupData { TableVersions = records.Versions, Room = info }.ToJson());
        }
        else if (seats.Any(seat => seat.IsLost) || time - since > TimeToJoin)
        {
            bool isMissing = seats.Any(seat => !seat.IsIn);
            Fail(isMissing ? GameCreationStatus.PLAYER_JOIN_ROOM_TIME_OUT : GameCreationStatus.PLAYER_JOIN_ROOM_DATA_TIME_OUT,
                time);
        }
    }

    void WaitForLoading(long time)
    {
        if (seats.Any(seat => seat.IsLost) || time - since > TimeToLoad) Fail(GameCreationStatus.PLAYER_LOADING_TIME_OUT, time);
        else if (time - progressAt >= ProgressPause)
        {
            progressAt = time;
            var progress = seats.Select(seat => seat.Progress).OfType<LoadingProgressData>();
            tell(0, new LoadingBroadcastData { Entries = [.. progress] }.ToJson());
            if (seats.All(seat => seat.HasLoaded)) Begin(time);
        }
    }

    void Begin(long time)
    {
        if (battle.StartBattle(info, OrderDelay.Worlds)) Enter(Stage.Playing, time);
        else Fail(GameCreationStatus.MATCHMAKING_ERROR, time);
    }

    /// <summary>Ends a battle that can't begin or go on.</summary>
    public void Fail(GameCreationStatus status, long time)
    {
        Enter(Stage.Over, time);
        finished = null;
        try { KeepEnd(time); }
        // Players hear of it although nothing can be kept.
        finally { tell(0, new GameCreationFailure { StatusCode = status }.ToJson()); }
    }

    /// <summary>Steps that are due are made up, but not all at once. Once nobody is here any more, all are due.</summary>
    void Play(long time)
    {
        long due = seats.Any(seat => seat.IsIn) ? (time - since) / GameLogicFacade.StepMilliseconds + 1 : long.MaxValue;
        for (int i = 0; i < MostStepsAtOnce && steps < due && battle.IsRunning; i++, steps++)
        {
            foreach (var seat in seats) if (!seat.IsHeard(time)) LetHeroFightOn(seat);
            tell(0, battle.ProduceBroadcast());
        }
        if (!battle.IsRunning) Finish(battle.Result, time);
    }

    /// <summary>The order is given until it has been carried out.</summary>
    void LetHeroFightOn(Seat seat)
    {
        var state = battle.Current;
        if (!state.Mission.IsLevelRunning || state.Find<PlayerState>(seat.Number) is not { IsAutoBattle: false } player) return;
        uint step = battle.ServerStep, action = player.Entity.AutoPlayOnAction!.ActionId;
        battle.Inbox.Add(new(records, action, player.Id, player.Id, 0, default, step, step, isQuickCast: false));
    }

    void Finish(LogicResult result, long time)
    {
        Enter(Stage.Over, time);
        foreach (var seat in seats) if (IsRevivalLate(seat)) seat.Revivals.TakeBack();
        finished = new GameFinishedData
        {
            Result = result,
            Heroes = [.. StatisticReport.Build(battle).Heroes.Values],
            FinishTag = battle.CurrentStep,
        };
        KeepEnd(time);
        tell(0, finished.ToJson());
    }

    /// <summary>The order to get up has come, but the end of the battle was sooner.</summary>
    bool IsRevivalLate(Seat seat) => battle.Current.Find<PlayerState>(seat.Number) is { HasNoMoreHero: true } player
        && seat.Revivals.UsedAt >= player.NoMoreHeroTag;
}
