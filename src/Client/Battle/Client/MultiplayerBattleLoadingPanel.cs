using KelGameLogic;

namespace Vorsk.Client;

/// <summary>How far one player of a room has loaded the battle, without his hero.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class MultiplayerBattleLoadingPanel : Component
{
    [Child] readonly SceneObject waitingForPlayerConnectText = null!;
    [Child] readonly Label playerIDText = null!;
    [Child] readonly ProgressBarUI progressBarUI = null!;

    /// <param name="data">Null as long as nobody has heard of him.</param>
    public void SetPlayerLoadingData(LoadingProgressData? data)
    {
        if (data is null) return;
        waitingForPlayerConnectText.ActiveSelf = false;
        playerIDText.Object.ActiveSelf = progressBarUI.Object.ActiveSelf = true;
        playerIDText.Text = LocalizationManager.Text("#PLAYER_ID", data.PlayerId);
        progressBarUI.SetProgress(data.Total < 1 ? 1 : (float)data.Progress / data.Total, "", "");
    }
}
