namespace KelGameLogic;

/// <summary>The version of a master data table, as clients and servers compare them.</summary>
/// <param name="TypeName">The full name of the table's record class; it may be one that this program doesn't know.</param>
public readonly record struct TableVersion(
    [property: StorageKey("type")] string TypeName,
    [property: StorageKey("data_version")] uint DataVersion)
{
    public TableVersion(Type recordClass, uint dataVersion) : this(recordClass.FullName!, dataVersion) { }
}
