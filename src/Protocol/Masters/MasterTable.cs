using System.Collections;

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>The rows of one kind in their order, found by id or group without a search. Nobody changes them.</summary>
public sealed class MasterTable<T>(IReadOnlyList<T> rows) : IReadOnlyList<T> where T : class
{
    static readonly Func<T, long>? IdOf = KeyOf("Id"), GroupOf = KeyOf("GroupId");

    readonly Lazy<Dictionary<long, T>> byId = new(() => Index(rows));
    readonly Lazy<ILookup<long, T>> byGroup = new(() =>
        rows.ToLookup(GroupOf ?? throw new InvalidOperationException($"{typeof(T).Name} has no groups.")));

    public int Count => rows.Count;
    public T this[int index] => rows[index];

    /// <summary>The first row of this id.</summary>
    public T? Find(long? id) => id is { } key ? byId.Value.GetValueOrDefault(key) : null;

    /// <summary>The rows of a group; none if there is no such group.</summary>
    public IEnumerable<T> Group(long? groupId) => groupId is { } key ? byGroup.Value[key] : [];

    public IEnumerator<T> GetEnumerator() => rows.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    static Dictionary<long, T> Index(IReadOnlyList<T> rows)
    {
        var idOf = IdOf ?? throw new InvalidOperationException($"{typeof(T).Name} has no ids.");
        var index = new Dictionary<long, T>(rows.Count);
        foreach (var row in rows) index.TryAdd(idOf(row), row);
        return index;
    }

    static Func<T, long>? KeyOf(string name) => typeof(T).GetProperty(name)?.GetMethod is not { } get ? null
        : get.ReturnType == typeof(int) ? Widen(get.CreateDelegate<Func<T, int>>())
        : get.CreateDelegate<Func<T, long>>();

    static Func<T, long> Widen(Func<T, int> key) => row => key(row);
}
