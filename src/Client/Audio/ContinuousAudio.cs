namespace Vorsk.Client;

/// <summary>Plays sounds over and over while it is there, except in battles of several players.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class ContinuousAudio : Component
{
    AudioState[] audiostates = [];

    public List<AudioInfo> AudioList { get; set; } = [];

    protected override void Started() => audiostates = [.. AudioList.Select(static info => info.CreateState())];

    protected override void Update()
    {
        if (BattleRoomInfoDataManager.Instance.Data.IsMultiplayer) return;
        foreach (var state in audiostates) state.OnStart();
    }

    protected override void Deactivated()
    {
        foreach (var state in audiostates) state.OnExit();
    }
}
