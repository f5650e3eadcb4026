using System.Text.Json;

namespace KelGameLogic;

/// <summary>Reads what the room of a battle tells its players. The keys of the JSON say what it is about.</summary>
public static class RoomNews
{
    /// <returns>One of the room's records, or a <see cref="StepBroadcast"/>; null, with one line in the log, for a text that is
    /// none.</returns>
    public static object? Read(string json, MstDataManager data) =>
        MstDataMapper.ReadDocument(json, nameof(RoomNews), root => Read(root, data));

    static object Read(JsonElement root, MstDataManager data) =>
        GameCreationFailure.IsGameCreationFailure(root) ? RoomRecord.FromDictionary<GameCreationFailure>(root)
        : RoomSetupData.IsRoomSetup(root) ? RoomRecord.FromDictionary<RoomSetupData>(root)
        : LoadingBroadcastData.IsLoadingBroadcast(root) ? RoomRecord.FromDictionary<LoadingBroadcastData>(root)
        : GameFinishedData.IsGameFinished(root) ? RoomRecord.FromDictionary<GameFinishedData>(root)
        : DesyncData.IsDesync(root) ? RoomRecord.FromDictionary<DesyncData>(root)
        : StepBroadcast.FromDictionary(root, data);
}
