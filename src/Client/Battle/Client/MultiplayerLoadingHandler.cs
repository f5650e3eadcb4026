using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Tells how far each player of a room has loaded the battle.</summary>
public sealed class MultiplayerLoadingHandler : InterfaceComponent
{
    /// <summary>One card for each player.</summary>
    public List<PlayerLoadingIconHandler> PlayerHandlerList { get; set; } = [];

    public void OnReceiveLoadingData(LoadingBroadcastData? message)
    {
        var room = BattleRoomInfoDataManager.Instance.Data;
        if (message?.Entries is not { } entries || room.PlayerInfoDataList.Count != PlayerHandlerList.Count) return;
        for (int i = 0; i < Math.Min(entries.Length, PlayerHandlerList.Count); i++) PlayerHandlerList[i].OnReceiveLoadingData(room, entries[i]);
    }
}

/// <summary>The card of a player who loads the battle.</summary>
public sealed class PlayerLoadingIconHandler : InterfaceComponent
{
    [Child] readonly Label playerName = null!;
    [Child] readonly Label level = null!;
    [Child] readonly ProgressBarUI progress = null!;
    [Child] readonly SceneObject ready = null!;
    uint selectedPlayerId;

    public void OnReceiveLoadingData(BattleRoomInfoData room, LoadingProgressData data)
    {
        if (data.PlayerId != selectedPlayerId && room.FindPlayerById(data.PlayerId) is { HeroList: [var hero, ..] } player)
        {
            (playerName.Text, level.Text) = (player.UserName, $"{hero.HeroLevel}");
            selectedPlayerId = data.PlayerId;
        }
        if (data.Total < 1) return;
        int percent = (int)(data.Progress * 100L / data.Total);
        ready.ActiveSelf = percent == 100;
        progress.SetProgress(data.Progress / (float)data.Total, percent == 100 ? "" : $"LOADING...{percent}%", "");
    }
}
