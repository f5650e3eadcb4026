namespace Vorsk.Client;

/// <summary>Stops a battle and lets it go on.</summary>
public sealed class PauseTest : Diagnostic
{
    public string PauseButtonText { get; private set; } = "Pause";
    public bool IsPaused { get; private set; }

    /// <summary>The battle's step.</summary>
    public uint Step => ClientManager.Instance?.ClientTag ?? 0;

    public void OnPauseButtonPressed()
    {
        if (IsPaused) ClientManager.Instance!.Resume(isBattleFx: false);
        else ClientManager.Instance!.Pause(isBattleFx: false);
        (IsPaused, PauseButtonText) = (!IsPaused, IsPaused ? "Pause" : "Resume");
    }
}

/// <summary>Chooses the battle that the client of its scene fights.</summary>
public sealed class TrialBattle : Component
{
    public uint Mission { get; set; }
    public uint[] Heroes { get; set; } = [];

    protected override void Created()
    {
        var data = ClientMstDataManager.Instance;
        if (!data.IsLoaded) data.Load();
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(TrialRoom.Create(data, Mission, Heroes, autoPlay: true));
    }
}
