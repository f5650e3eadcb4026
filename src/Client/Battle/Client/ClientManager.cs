using System.Collections;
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

    /// <summary>The client that runs the battle of the present scene; null where there is no battle.</summary>
    public static ClientManager? Instance
    {
        get
        {
            if (instance.Alive() && instance.Scene == Scene.Current) return instance;
            return instance = Scene.Current.Find("ClientSwitch")?.Get<ClientManagerSwitcher>()?.SelectedManager;
        }
    }

    /// <summary>Every frame of the battle, after all views.</summary>
    public event Action<GameState>? OnClientTagChanged;

    /// <summary>The player who sits here.</summary>
    public uint PlayerId { get; protected set; } = 1;
    public uint TeamId { get; protected set; } = Teams.Players;

    /// <summary>The step that is shown: the last one computed here.</summary>
    public uint ClientTag { get; protected set; }

    /// <summary>The battle itself; null before it begins and after it was cleared away.</summary>
    public GameLogicFacade? GameLogic { get; protected set; }

    /// <summary>Seconds.</summary>
    public static float TimeStepDuration => GameLogicFacade.StepMilliseconds / 1000f;

    /// <summary>The player's orders count for nothing at the moment: during introductions, pauses and waits.</summary>
    public bool IsInputPaused { get; private set; }

    public void PauseInput() => IsInputPaused = true;
    public void ResumeInput() => IsInputPaused = false;

    /// <summary>Has a view called from now on; those in the scene's file join by themselves.</summary>
    public void Attach(IBattleView view) => views.Add(view);
    public void Detach(IBattleView view) => views.Remove(view);

    /// <summary>The step in which an order is executed that the player gives while this one is shown.</summary>
    public virtual uint GetExeTag(uint tag) => tag + 2;

    /// <summary>Gives a player's order to the battle.</summary>
    public virtual void SendPlayerActionDataToServer(PlayerActionData data, int potentialEnergyUse = 0) { }

    /// <param name="isBattleFx">Only the battle stops, for an effect in it; the interface and its sounds go on.</param>
    public virtual void Pause(bool isBattleFx) { }
    public virtual void Resume(bool isBattleFx) { }
    public virtual bool IsPaused => false;

    /// <summary>Prepares the battle and runs it.</summary>
    public virtual IEnumerator InitFlow()
    {
        GameLogic = new GameLogicFacade(ClientMstDataManager.Instance);
        yield return null;
    }

    protected void BeginViews()
    {
        var found = new List<IBattleView>();
        Scene.GetAll(found, inactive: true);
        foreach (var view in found) views.Add(view);
        views.Begin(GameLogic!);
    }

    protected void PauseViews(bool paused) => views.OnPause(paused);
    protected void EndViews() => views.End();

    /// <summary>Computes the next step.</summary>
    protected void ProceedState()
    {
        GameLogic!.StepTo(++ClientTag);
        if (GameLogic.FindState(ClientTag) is { } state) views.OnStep(state);
    }

    protected virtual void UpdateVisual(float fraction)
    {
        if (CurrentGameState is not { } state) return;
        views.OnFrame(state, fraction);
        OnClientTagChanged?.Invoke(state);
    }
}
