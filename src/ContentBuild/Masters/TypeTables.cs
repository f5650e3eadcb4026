namespace Vorsk.ContentBuild.Masters;

/// <summary>The names of numbers that other tables use. Sources may write the name in place of the number.</summary>
sealed class TypeTables(IReadOnlyList<TypeRow> rows)
{
    /// <param name="name">Of a row; where that is the key of a text, it goes without its # and in any case.</param>
    public int Find<T>(Place place, string name)
    {
        var known = rows.Where(row => row.Table == typeof(T).Name);
        return known.FirstOrDefault(row => row.Name.TrimStart('#').Equals(name, StringComparison.OrdinalIgnoreCase))?.Id
            ?? throw place.Fault($"'{name}' is none of {string.Join(", ", known.Select(row => row.Name))}");
    }

    public void AddTo(MasterDraft draft)
    {
        foreach (var row in rows)
        {
            var rowClass = MasterDraft.Classes.FirstOrDefault(type => type.Name == row.Table)
                ?? throw row.Place.Fault($"there is no table {row.Table}");
            object type = Activator.CreateInstance(rowClass)!;
            Set("Id", row.Id);
            Set("Name", row.Name);
            if (row.Description.Length > 0) Set("Description", row.Description);
            draft.Add(row.Place, type);

            void Set(string name, object value) =>
                (rowClass.GetProperty(name) ?? throw row.Place.Fault($"{row.Table} has no {name}")).SetValue(type, value);
        }
    }
}
