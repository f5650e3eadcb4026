using System.Collections;
using System.Globalization;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Fills many rooms of the server with simulated players, and shows how long they wait for it.</summary>
public sealed class DebugLoadTestUI : Diagnostic
{
    const int MAX_CONNECT_NUM = 500;
    const byte MAX_PER_ROOM_NUM = 3;
    const uint Hero = 101, HeroLevel = 5;

    readonly List<RelayAIInstance> aiInstanceList = [];
    readonly List<SceneObject> roomInfoList = [];
    bool isConnecting;

    public string Connections { get; set; } = "3";
    public string MissionID { get; set; } = "6";
    public int Rooms { get; private set; }

    /// <summary>Those who fight at the moment.</summary>
    public int Playing =>
        aiInstanceList.Count(static player => player is { StateTag: > 0, ConnectionStateDetailed: ClientState.Joined });

    /// <summary>What shows a room, and where.</summary>
    public Template? RoomInfoTemplate { get; set; }
    public SceneObject? RoomInfoParent { get; set; }

    public void Connect()
    {
        if (isConnecting) Log.Warning("Still trying to connect, please wait until connection state is done.");
        else if (!int.TryParse(Connections, CultureInfo.InvariantCulture, out int connections)
            || connections is < 1 or > MAX_CONNECT_NUM)
            Log.Warning($"Please enter a number of connections from 1 to {MAX_CONNECT_NUM}.");
        else if (!uint.TryParse(MissionID, CultureInfo.InvariantCulture, out uint mission) || mission == 0)
            Log.Warning("Please enter a valid number greater than 0.");
        else Run(Connect((connections + MAX_PER_ROOM_NUM - 1) / MAX_PER_ROOM_NUM, TrialRoom.MissionOf(mission)));
    }

    public void Disconnect()
    {
        foreach (var player in aiInstanceList) player.Disconnect();
        aiInstanceList.Clear();
        foreach (var panel in roomInfoList) panel.Destroy();
        roomInfoList.Clear();
    }

    protected override void Removed() => Disconnect();

    /// <summary>One player in each frame.</summary>
    IEnumerator Connect(int rooms, uint mission)
    {
        isConnecting = true;
        Disconnect();
        var data = ClientMstDataManager.Instance;
        if (!data.IsLoaded) data.Load();
        NetworkManager.Instance.UseOwnRooms();
        Rooms = rooms;
        // A room that was left a moment ago still has its name.
        string run = $"{Guid.NewGuid()}";
        for (int i = 0; i < rooms; i++)
        {
            var room = Room(data, $"room_{i}_device{run}", mission, i);
            var panel = AddPanel(room.RoomID);
            foreach (var info in room.PlayerInfoDataList)
            {
                var player = new RelayAIInstance(room, info.FriendID, MAX_PER_ROOM_NUM);
                player.Connect();
                aiInstanceList.Add(player);
                panel?.TryAddAIInstance(player);
                yield return null;
            }
        }
        isConnecting = false;
    }

    static BattleRoomInfoData Room(MstDataManager data, string id, uint mission, int index) => new()
    {
        RoomID = id,
        MissionID = mission,
        PlayerInfoDataList =
        [
            .. Enumerable.Range(0, MAX_PER_ROOM_NUM).Select(number => new PlayerInfoData
            {
                FriendID = $"player_r{index}_{number}_{Guid.NewGuid()}",
                HeroList = [TrialRoom.Raise(data, Hero, HeroLevel)],
            }),
        ],
    };

    DebugRoomInfoPanel? AddPanel(string room)
    {
        if (RoomInfoTemplate is null || RoomInfoParent is null) return null;
        var panel = RoomInfoTemplate.Create(RoomInfoParent).Get<DebugRoomInfoPanel>()!;
        panel.RoomIDText.Text = $"RoomID: {room}";
        roomInfoList.Add(panel.Object);
        return panel;
    }
}
