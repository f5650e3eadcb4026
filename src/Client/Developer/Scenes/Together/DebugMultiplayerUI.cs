using System.Globalization;

namespace Vorsk.Client;

/// <summary>Opens a room of the server by its name and fights there, without a party.</summary>
public sealed class DebugMultiplayerUI : Diagnostic
{
    const uint HeroLevel = 5;

    static readonly uint[] mates = [301, 401, 201];
    bool isConnecting;

    public string RoomID { get; set; } = "HARBOUR7";

    /// <summary>Numbers up to a hundred mean the first missions of the story.</summary>
    public string MissionID { get; set; } = "6";

    /// <summary>Otherwise the battle waits for two who type the same room on other devices.</summary>
    public bool WithSimulatedPlayers { get; set; } = true;

    public void Connect()
    {
        if (isConnecting) return;
        string room = RoomID.Trim();
        uint hero = DebugMultiplayerCharSelect.Selected(Scene)?.CharacterID ?? 0;
        if (room.Length == 0) Log.Warning("Invalid room id. Please enter a non-null or empty string.");
        else if (!uint.TryParse(MissionID, CultureInfo.InvariantCulture, out uint mission) || mission == 0)
            Log.Warning("Invalid mission id. Please enter a mission ID with number greater than 0.");
        else if (hero == 0) Log.Info("Please select exactly a character.");
        else Begin(room, mission, hero);
    }

    void Begin(string roomId, uint mission, uint hero)
    {
        isConnecting = true;
        Log.Info($"Connecting with room ID: {roomId} with selected char: {hero}");
        var data = ClientMstDataManager.Instance;
        if (!data.IsLoaded) data.Load();
        var heroes = WithSimulatedPlayers
            ? mates.Where(mate => mate != hero).Take(ClientPartyInfo.MaxPartySize - 1).Prepend(hero)
            : [hero];
        var room = TrialRoom.CreateTogether(data, TrialRoom.MissionOf(mission), heroes);
        room.RoomID = roomId;
        foreach (var player in room.PlayerInfoDataList)
            player.HeroList = [TrialRoom.Raise(data, player.HeroList[0].HeroID, HeroLevel)];
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(room);
        NetworkManager.Instance.UseOwnRooms();
        SingleInstances.Set(new WantedClient(WithSimulatedPlayers ? CLIENT_MANAGER.DEBUG : CLIENT_MANAGER.NORMAL));
        Scene.Load("BattleScene");
    }
}
