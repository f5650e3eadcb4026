using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Tells how far each player of a room has loaded the battle.</summary>
public sealed class MultiplayerLoadingHandler : Component
{
    BattleLooks? looks;

    /// <summary>One card for each player. A room of another size leaves them as they are.</summary>
    public List<PlayerLoadingIconHandler> PlayerHandlerList { get; set; } = [];

    public void OnReceiveLoadingData(LoadingBroadcastData message)
    {
        var room = BattleRoomInfoDataManager.Instance.Data;
        if (message.Entries is not { } entries || room.PlayerInfoDataList.Count != PlayerHandlerList.Count) return;
        looks ??= new(Scene.Templates, ClientMstDataManager.Instance);
        for (int i = 0; i < Math.Min(entries.Length, PlayerHandlerList.Count); i++)
            PlayerHandlerList[i].OnReceiveLoadingData(room, entries[i], looks);
    }
}
