namespace KelGameLogic;

/// <summary>An entry in the index of a master data table.</summary>
[Shared]
public sealed class IGDataKey(uint id, string? name)
{
    public IGDataKey() : this(0, null) { }

    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; } = id;
    [StorageKey("name"), RecordNameMarker] public string Name { get; init; } = name ?? "";

    public static string DefaultName(uint id) => $"default_{id}";
}
