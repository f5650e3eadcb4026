using System.Collections;
using System.Globalization;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The battle on this client: computes its steps and has them shown. This base follows the broadcasts of a relay, some steps
/// behind the newest.
/// </summary>
public partial class ClientManager : Component
{
    [ThreadStatic]
    static ClientManager? instance;

    readonly BattleViews views = new();
    bool isInputPaused;

    /// <summary>The client that runs the battle of the present scene; null where there is no battle.</summary>
    public static ClientManager? Instance
    {
        get
        {
            if (instance.Alive() && instance.Scene == Scene.Current) return instance;
            return instance = Scene.Current.Find("ClientSwitch")?.Get<ClientManagerSwitcher>()?.SelectedManager;
        }
    }

    /// <summary>The player who sits here.</summary>
    public uint PlayerId { get; protected internal set; } = 1;
    public uint TeamId { get; private set; } = Teams.Players;

    /// <summary>The step that is shown: the last one computed here.</summary>
    public uint ClientTag { get; protected set; }

    /// <summary>The battle itself; null before it begins and after it was cleared away.</summary>
    public GameLogicFacade? GameLogic { get; protected set; }

    /// <summary>Seconds.</summary>
    public static float TimeStepDuration => GameLogicFacade.StepMilliseconds / 1000f;

    /// <summary>The player's orders count for nothing at the moment: during introductions, pauses and waits.</summary>
    public bool IsInputPaused => isInputPaused || Notice != null || IsPaused || Hud is { SettingMenu.IsOpen: true };

    public void PauseInput() => isInputPaused = true;

    /// <summary>Frees the player's hands, though not before a pause of the whole battle is over.</summary>
    public void ResumeInput() => isInputPaused = false;

    /// <summary>Gives a player's order to the battle.</summary>
    public virtual void SendPlayerActionDataToServer(PlayerActionData data, int potentialEnergyUse = 0) { }

    /// <param name="isBattleFx">Only the battle stops, for an effect in it; the interface and its sounds go on.</param>
    public virtual void Pause(bool isBattleFx) { }
    public virtual void Resume(bool isBattleFx) { }
    public virtual bool IsPaused => false;

    /// <summary>The menu could be seen and closed again, so that a battle that waits for it goes on.</summary>
    public virtual bool MayOpenMenu => true;

    /// <summary>Breaks the battle off, as if the player had left it.</summary>
    public virtual void ForceStopGame() { }

    /// <summary>Who fights if the scene was started without the rest of the game.</summary>
    public RoomDataScriptable? DefaultRoomData { get; set; }

    /// <summary>Covers the picture until the battle is ready.</summary>
    public BattleLoadingHandler? LoadingHandler { get; set; }

    /// <summary>The battle's interface; null in a scene without one.</summary>
    public BattleHud? Hud => field.Alive() ? field : field = Scene.Get<BattleHud>();

    /// <summary>Prepares the battle and runs it.</summary>
    public virtual IEnumerator InitFlow()
    {
        LogicLog.Init(new KelEngineLog("[Client]"));
        GameLogic = new GameLogicFacade(ClientMstDataManager.Instance);
        ClientTag = ServerTag = 0;
        serverHashes.Clear();
        yield break;
    }

    protected BattleRoomInfoData ChooseRoom()
    {
        var rooms = BattleRoomInfoDataManager.Instance;
        if (rooms.Data.MissionID == 0 && DefaultRoomData is { } room) rooms.SetBattleRoomInfoData(room.RoomData);
        return rooms.Data;
    }

    /// <summary>
    /// What a worker does while the battle loads. When it comes to that, the player may have begun the game anew.
    /// </summary>
    protected Action Rehearsal(BattleRoomInfoData room, uint worlds)
    {
        var logic = GameLogic!;
        return () => logic.Rehearse(room, worlds);
    }

    /// <summary>The battle has begun: from here on it is shown.</summary>
    protected void OnGameStart()
    {
        PauseInput();
        GameLogic!.StartTime = DateTime.UtcNow.ToString("O", CultureInfo.InvariantCulture);
        TeamId = GameLogic.Players.Find(player => player.Id == PlayerId)?.TeamId ?? Teams.Players;
        views.Begin(Scene, GameLogic);
    }

    /// <summary>Computes the next step.</summary>
    protected void ProceedState()
    {
        var logic = GameLogic!;
        logic.ServerStep = ++ClientTag;
        logic.StepTo(ClientTag);
        if (logic.CurrentStep < ClientTag)
        {
            // Because of a late order the battle had ended before.
            ClientTag = logic.CurrentStep;
            return;
        }
        if (logic.FindState(ClientTag) is not { } state) return;
        views.OnStep(state);
        OnStateProceeded(state);
    }

    protected virtual void OnStateProceeded(GameState state) { }

    /// <param name="percent">How far the step is over, from 0 to 1.</param>
    protected virtual void UpdateVisual(float percent)
    {
        if (CurrentGameState is { } state) views.OnFrame(state, percent);
    }

    protected void PauseViews(bool paused) => views.OnPause(paused);
}
