using KelGameLogic;

namespace endpoint;

/// <summary>
/// Stands in for a player: lets his hero fight by himself, and now and then strikes somewhere, as somebody does who plays. It has
/// no battle of its own, and only hears how far that of the room has come.
/// </summary>
public sealed class RelayAIInstance : RelayClientInstance
{
    /// <summary>Before this step nobody can do anything.</summary>
    const uint FirstStep = 10;

    /// <summary>Steps until an order that wasn't carried out is given again.</summary>
    const uint Patience = 20;

    const int Reach = 10;

    readonly ClientMstDataManager data = ClientMstDataManager.Instance;
    float elapsed, interval = NextInterval();
    uint askedAt;
    bool isOnAuto;

    public RelayAIInstance(BattleRoomInfoData room, string friendId, byte maxPlayersPerRoom)
        : base(room, friendId, maxPlayersPerRoom) => OnEventCall += OnReceiveRelayEvent;

    /// <summary>The newest step that the room has told of.</summary>
    public uint StateTag { get; private set; }

    uint AutoPlayOn => data.GetData<GameMstData>(1)!.AutoPlayOnActionId;

    protected internal override void Update()
    {
        base.Update();
        if (StateTag <= FirstStep || ConnectionStateDetailed != ClientState.Joined) return;
        if (!isOnAuto) AskForAutoPlay();
        else if ((elapsed += Time.Delta) > interval) Strike();
    }

    /// <summary>The battle goes on without the player.</summary>
    protected override void OnFailed(GameCreationFailure failure) =>
        Log.Warning($"A simulated player is out: {failure.StatusCode}");

    void OnReceiveRelayEvent(string text)
    {
        switch (RoomNews.Read(text, data))
        {
            case RoomSetupData: SendPlayerLoadingProgressToServer(1, 1); break;
            case GameFinishedData or GameCreationFailure: Disconnect(); break;
            case StepBroadcast step:
                StateTag = step.ServerTag;
                isOnAuto |= step.Commands.Any(order => order.PlayerId == PlayerID && order.ActionId == AutoPlayOn);
                break;
        }
    }

    void AskForAutoPlay()
    {
        if (StateTag < askedAt + Patience) return;
        askedAt = StateTag;
        Order(AutoPlayOn, PlayerID, FVector.Zero);
    }

    void Strike()
    {
        (elapsed, interval) = (0, NextInterval());
        if (InfoData.HeroList is not [var hero, ..]
            || data.GetData<HeroMstData>(hero.HeroID)?.AutoAttackHandle is not { } blows) return;
        Order(blows.AttackActionIds[0], HeroEntity.ObjectIdOf(InfoData, 0), new(Anywhere(), Anywhere()));
    }

    void Order(uint action, uint owner, FVector target)
    {
        uint onTheWay = (uint)Math.Ceiling(GetPing() / (double)GameLogicFacade.StepMilliseconds);
        SendPlayerActionDataToServer(new(data, action, owner, PlayerID, 0, target, StateTag + onTheWay + 2,
            StateTag, isQuickCast: false));
    }

    /// <summary>Seconds.</summary>
    static float NextInterval() => 1 + Random.Shared.NextSingle();

    static FInt Anywhere() => FInt.FromRaw(Random.Shared.NextInt64(-Reach * FInt.One.RawValue, Reach * FInt.One.RawValue));
}
