using System.Text.Json;

namespace KelGameLogic;

/// <summary>The server's word that a battle is over, and how.</summary>
public sealed class GameFinishedData : RoomRecord
{
    [StorageKey("game_finished_data_name")] public int Marker => 1;
    [StorageKey("logic_result")] public LogicResult Result { get; init; }
    [StorageKey("hero_data_list")] public HeroStatisticData[] Heroes { get; init; } = [];

    /// <summary>The step at which the battle ended.</summary>
    [StorageKey("finish_tag")] public uint FinishTag { get; init; }

    public static bool IsGameFinished(JsonElement json) => HasKey(json, "game_finished_data_name");
}
