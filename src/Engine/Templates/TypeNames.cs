using System.Collections.Concurrent;

namespace Vorsk.Engine;

/// <summary>
/// The classes that templates can name. Every assembly that uses the generator of this engine hands in its table, written when it
/// was built, as soon as it is loaded.
/// </summary>
public static class TypeNames
{
    static volatile ConcurrentDictionary<string, Type?> known = new();
    static Func<string, Type?>[] tables = [];

    public static void Add(Func<string, Type?> table)
    {
        tables = [.. tables, table];
        // It may have what wasn't found before.
        known = new();
    }

    public static Type? Find(string name) => known.GetOrAdd(name, static name =>
    {
        foreach (var table in tables)
            if (table(name) is { } type) return type;
        return null;
    });
}
