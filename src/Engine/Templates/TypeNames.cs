namespace Vorsk.Engine;

/// <summary>The classes that templates can name. Each assembly hands in a table that was written when it was built.</summary>
public sealed class TypeNames
{
    readonly List<Func<string, Type?>> tables = [AuthoredTypes.Find];

    public void Add(Func<string, Type?> table) => tables.Add(table);

    public Type? Find(string name)
    {
        foreach (var table in tables)
            if (table(name) is { } type) return type;
        return null;
    }
}
