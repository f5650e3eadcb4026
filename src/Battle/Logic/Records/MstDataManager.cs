namespace KelGameLogic;

/// <summary>The master data records by class and id. All battles of a process may share one manager.</summary>
public class MstDataManager
{
    public static IReadOnlyList<Type> TableTypes { get; } =
    [
        typeof(HeroMstData), typeof(CreepMstData), typeof(MissionData), typeof(ActionData),
        typeof(GameMstData), typeof(AIFlowData), typeof(AIMasterData), typeof(LevelData),
    ];

    readonly Dictionary<Type, MasterDataTable> tables = [];

    public TableVersion[] Versions => [.. tables.Values.Select(table => new TableVersion(table.RecordClass, table.DataVersion))];

    public MasterDataTable? TableOf(Type recordClass) => tables.GetValueOrDefault(recordClass);

    /// <summary>Adds a table, or puts it in the place of the one with the same class.</summary>
    public void SetTable(MasterDataTable table) => tables[table.RecordClass] = table;

    public void Clear() => tables.Clear();

    public T? GetData<T>(uint id) where T : class => (T?)GetData(typeof(T), id);

    public object? GetData(Type recordClass, uint id)
    {
        if (id == 0) return null;
        if (TableOf(recordClass) is not { } table)
        {
            ReportMissingTable(recordClass);
            return null;
        }
        if (table.Get(id) is { } known) return known;
        if (LoadRecord(table, id) is { } loaded) table.Put(id, loaded);
        return table.Get(id);
    }

    public void Put(Type recordClass, uint id, object record)
    {
        if (TableOf(recordClass) is not { } table) SetTable(table = new MasterDataTable(recordClass));
        table.Put(id, record);
    }

    /// <summary>Whether somebody else has the same version of every table.</summary>
    public bool VersionsMatch(IReadOnlyCollection<TableVersion> others) =>
        others.Count == tables.Count && Versions.All(others.Contains);

    protected virtual void ReportMissingTable(Type recordClass) { }

    /// <summary>Fetches a record that isn't there yet, where there is a place to fetch it from. Called on any thread.</summary>
    protected virtual object? LoadRecord(MasterDataTable table, uint id) => null;
}
