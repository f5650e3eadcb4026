using System.Text.Json;

namespace KelGameLogic;

/// <summary>The server's world at a step at which a client's differs, as text or as one part of it.</summary>
public sealed class DesyncData : RoomRecord
{
    [StorageKey("tag")] public uint Tag { get; init; }
    [StorageKey("desync_data")] public string Text { get; init; } = "";
    [StorageKey("index")] public int Index { get; private set; }
    [StorageKey("count")] public int Count { get; private set; }

    public bool IsSplit => Index != 0 || Count != 1;

    public void MarkSingle() => (Index, Count) = (0, 1);

    public static bool IsDesync(JsonElement json) => HasKey(json, "desync_data");
}
