namespace KelGameLogic;

/// <summary>One battle: its worlds, its commands and the step that computes one from the other.</summary>
public sealed partial class GameLogicFacade
{
    public const int StepMilliseconds = 50;

    /// <summary>Worlds that a server keeps beyond its clients' delay.</summary>
    public const uint SnapshotMargin = 20;

    readonly Lock stepLock = new();
    GameStateHistory? history;

    /// <param name="data">The master data; many battles may share it.</param>
    public GameLogicFacade(MstDataManager data, bool isServer = false)
    {
        Data = data;
        IsServer = isServer;
        Inbox = new PlayerActionInbox();
        Space = new UnitKdTree();
        Orders = new StandingOrders(data);
        LogicLog.Info("-------------------------------create game logic facade-------------------------");
    }

    public MstDataManager Data { get; }
    public bool IsServer { get; }
    public PlayerActionInbox Inbox { get; }
    public LogicPool Pool { get; private set; } = null!;
    public UnitKdTree Space { get; }

    /// <summary>Told of every node that an AI runs, for whoever looks at what units think.</summary>
    public Action<Entity, AINodeData>? NodeRun { get; set; }

    /// <summary>The commands that units give themselves.</summary>
    internal StandingOrders Orders { get; }

    /// <summary>Off, nothing is used twice. The results must not differ.</summary>
    internal bool Recycling { get; init; } = true;
    StepRandom random;

    /// <summary>The random numbers of the step being computed.</summary>
    public ref StepRandom Random => ref random;
    public BattleRoomInfoData Room { get; private set; } = null!;

    /// <summary>The step being computed or computed last.</summary>
    public uint CurrentStep { get; private set; }

    /// <summary>On a server the next step to announce, on a client its own step.</summary>
    public uint ServerStep { get; set; }

    /// <summary>How many worlds are kept; also how late a command may come.</summary>
    public uint SnapshotCount { get; private set; }

    public bool IsRunning { get; private set; }
    public LogicResult Result { get; private set; }

    /// <summary>The world being computed or computed last.</summary>
    public GameState Current { get; internal set; } = null!;

    public MissionEntity Mission { get; internal set; } = null!;
    public List<HeroEntity> Heroes { get; } = [];
    public List<PlayerEntity> Players { get; } = [];
    public bool HasSeveralPlayers => Players.Count > 1;

    /// <returns>False, with one line in the log, when the room breaks the rules.</returns>
    public bool StartBattle(BattleRoomInfoData room, uint snapshotCount)
    {
        if (RoomRules.FindFault(room, Data) is { } fault)
        {
            LogicLog.Error($"can not start the battle: {fault}");
            return false;
        }
        Room = room;
        SnapshotCount = snapshotCount;
        IsRunning = true;
        ServerStep = 1;
        CurrentStep = 1;
        Pool = TakePool();
        history = new GameStateHistory(InitialGameState.Create(this, room), (int)snapshotCount);
        return true;
    }

    public void EndBattle(LogicResult result)
    {
        IsRunning = false;
        Result = result;
    }

    public GameState? GetState(uint tag) => history?.GetState(tag);
    public GameState? FindState(uint tag) => history?.Find(tag);

    public EntityState? GetObjectState(uint tag, uint objectId) => GetState(tag)?.Find(objectId);

    public static uint ToSteps(uint milliseconds) => milliseconds / StepMilliseconds;

    /// <summary>The same for what takes one step at least.</summary>
    public static uint ToOneOrMoreSteps(uint milliseconds) => Math.Max(1, ToSteps(milliseconds));

    /// <summary>A value per second as a value per step.</summary>
    public static FInt PerStep(FInt perSecond) => perSecond / (1000 / StepMilliseconds);
}
