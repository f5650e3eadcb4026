using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Fights a battle of several players, whose room on the server closes each step for all of them.</summary>
public abstract class ClientManagerWithServer : ClientManager
{
    const float LoadingProgressSeconds = 0.05f;

    /// <summary>Steps until an order that wasn't carried out is given again.</summary>
    protected internal const uint OrderPatience = 20;

    readonly DesyncWatch desync = new();
    Routine? loadingProgressFlow, loadingFlow;
    bool hasLoaded;
    uint askedForAutoPlay;

    /// <summary>The player who sits here, as the room knows him.</summary>
    public RelayClientInstance? RelayInstance { get; private set; }

    /// <summary>How the server says that the battle has ended; null until then.</summary>
    protected GameFinishedData? FinishedData { get; private set; }

    /// <summary>The server knows it before this client has come to the last step.</summary>
    protected override BattleOutcome Outcome => FinishedData switch
    {
        null => base.Outcome,
        { Result: > LogicResult.LOGIC_RESULT_FAILED and var stars } => (BattleOutcome)stars,
        _ => BattleOutcome.FAIL,
    };

    protected override uint LastStep => FinishedData?.FinishTag ?? base.LastStep;

    public override int GetPing() => RelayInstance?.GetPing() ?? 0;

    public override void SendPlayerActionDataToServer(PlayerActionData data, int potentialEnergyUse = 0) =>
        RelayInstance?.SendPlayerActionDataToServer(data);

    public override IEnumerator InitFlow()
    {
        LoadingHandler?.InitMultiplayerLoading();
        yield return base.InitFlow();
        RelayInstance = CreateClientInstance(ChooseRoom());
        RelayInstanceManager.Instance.ClientInstance = RelayInstance;
        RelayInstance.OnEventCall += OnReceiveRelayEvent;
        RelayInstance.Connect();
    }

    protected abstract RelayClientInstance CreateClientInstance(BattleRoomInfoData roomData);

    /// <summary>The server has said how the battle ended.</summary>
    protected abstract void OnGameEnd();

    protected override void OnGameLogicEnd()
    {
        base.OnGameLogicEnd();
        RelayInstanceManager.Instance.ClearClientInstance();
    }

    /// <summary>The others needn't wait for this player: he leaves the room at once.</summary>
    protected override void BreakDown()
    {
        if (RelayInstance is { } player) player.Fail(GameCreationStatus.END_GAME_FAILED);
        else base.BreakDown();
    }

    protected override void OnStateProceeded(GameState state)
    {
        if (desync.FindDifference(GameLogic!, ServerHashes) is { } tag) RelayInstance!.RequestServerGameSnapshot(tag);
        KeepAutoPlay(state);
    }

    /// <summary>The room doesn't know how the player wants to begin, and an order can come too late.</summary>
    void KeepAutoPlay(GameState state)
    {
        if (state.Tag < askedForAutoPlay + OrderPatience || !state.Mission.IsLevelRunning) return;
        if (state.OwnPlayer() is not { } player || player.IsAutoBattle == AutoPlayChoice.IsOn) return;
        askedForAutoPlay = state.Tag;
        this.RequestAutoPlayToggle();
    }

    protected override void Removed() => RelayInstance?.Disconnect();

    void OnReceiveRelayEvent(string text)
    {
        switch (RoomNews.Read(text, ClientMstDataManager.Instance))
        {
            case GameCreationFailure failure:
                StopLoading();
                RelayInstance!.Fail(failure.StatusCode, "A player you were matched with has disconnected from the game",
                    isOver: true);
                break;
            case RoomSetupData setup: OnAllPlayerJoinRoom(setup); break;
            case LoadingBroadcastData progress: LoadingHandler?.OnReceiveLoadingData(progress); break;
            case GameFinishedData finished:
                FinishedData = finished;
                OnGameEnd();
                break;
            case DesyncData part when desync.Complete(part, GameLogic!):
                GameLogic!.EndBattle(LogicResult.LOGIC_RESULT_ERROR);
                RelayInstance!.Fail(GameCreationStatus.GAME_DESYNC);
                break;
            case StepBroadcast step:
                RelayInstance!.HasBegun = true;
                StopLoading();
                LoadingHandler?.OnMultiplayerLoadingFinished();
                ReceiveBroadcastData(step);
                break;
        }
    }

    void OnAllPlayerJoinRoom(RoomSetupData setup)
    {
        var room = setup.Room;
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(room);
        PlayerId = RelayInstance!.PlayerID;
        Log.Info($"all player joined room {room.RoomID} player count {room.PlayerInfoDataList.Count}");
        var versions = ClientMstDataManager.Instance.Versions;
        foreach (var other in setup.TableVersions.Except(versions))
            Log.Warning($"table {other.TypeName} server version v_{other.DataVersion} client version {Version(other.TypeName)}");
        if (ClientMstDataManager.Instance.VersionsMatch(setup.TableVersions))
        {
            loadingFlow = RunPart(Load(room));
            loadingProgressFlow = Run(SendLoadingProgress());
        }
        else RelayInstance.Fail(GameCreationStatus.MST_DATA_MISSMATCH);

        string Version(string table) =>
            Array.Find(versions, own => own.TypeName == table) is { TypeName: not null } own ? $"v_{own.DataVersion}" : "none";
    }

    IEnumerator Load(BattleRoomInfoData room)
    {
        var rehearsal = Task.Run(Rehearsal(room, Worlds));
        yield return ClientMstDataManager.Instance.LoadVisualAsync(room, ui: null, loadingInbackground: false);
        yield return rehearsal;
        if (!GameLogic!.StartBattle(room, Worlds)) BreakDown();
        else (hasLoaded, RelayInstance!.HasBegun) = (true, null);
    }

    /// <summary>All is there only when the battle can begin, which it does as soon as all players say so.</summary>
    IEnumerator SendLoadingProgress()
    {
        while (RelayInstance!.Connected)
        {
            var data = ClientMstDataManager.Instance;
            int total = data.TaskCount + 1;
            RelayInstance.SendPlayerLoadingProgressToServer(hasLoaded
                ? total : Math.Min(data.CurrentTaskIndex, data.TaskCount), total);
            yield return Wait.UnscaledSeconds(LoadingProgressSeconds);
        }
    }

    void StopLoading()
    {
        loadingProgressFlow?.Stop();
        loadingFlow?.Stop();
    }
}
