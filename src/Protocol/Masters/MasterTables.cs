namespace Tamrel.Vorsk.GameData.Model;

/// <summary>All tables of what there is to earn and to buy. Client and server read the same ones.</summary>
public sealed class MasterTables
{
    readonly Dictionary<Type, object> tables = [];

    /// <summary>Empty if it wasn't loaded.</summary>
    public MasterTable<T> Of<T>() where T : class => tables.TryGetValue(typeof(T), out object? table) ? (MasterTable<T>)table : Empty<T>.Table;

    public void Set<T>(IReadOnlyList<T> rows) where T : class => tables[typeof(T)] = new MasterTable<T>(rows);

    static class Empty<T> where T : class
    {
        public static readonly MasterTable<T> Table = new([]);
    }
}
