using System.Collections.Concurrent;

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>All tables of what there is to earn and to buy. Client and server read the same ones.</summary>
public sealed class MasterTables
{
    /// <summary>Where the content build puts them: a file for each table, named for its class.</summary>
    public const string Folder = "tables";

    readonly ConcurrentDictionary<Type, object> tables = [];
    readonly string? folder;

    /// <summary>Empty tables, to be set one by one.</summary>
    public MasterTables() { }

    MasterTables(string folder) => this.folder = folder;

    /// <summary>The tables of a folder. Each is read when it is first asked for.</summary>
    public static MasterTables Load(string folder) =>
        Directory.Exists(folder)
            ? new(folder)
            : throw new DirectoryNotFoundException($"There are no tables in {folder}; building the game makes them.");

    /// <summary>Empty if it wasn't loaded.</summary>
    public MasterTable<T> Of<T>()
        where T : class => (MasterTable<T>)tables.GetOrAdd(typeof(T), _ => new MasterTable<T>(Read<T>()));

    public void Set<T>(IReadOnlyList<T> rows) where T : class => tables[typeof(T)] = new MasterTable<T>(rows);

    List<T> Read<T>() =>
        folder == null ? [] : MasterJson.Read<T>(File.ReadAllBytes(Path.Combine(folder, typeof(T).Name + ".json")));
}
