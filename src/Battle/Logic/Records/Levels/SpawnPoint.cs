namespace KelGameLogic;

/// <summary>A named place where creeps appear.</summary>
[Shared]
public sealed class SpawnPoint
{
    [StorageKey("name")] public string Name { get; init; } = "";
    [StorageKey("mob_pos")] public FVector Position { get; init; }

    public override string ToString() => Name;
}
