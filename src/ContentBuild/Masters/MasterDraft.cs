using System.Collections;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>The tables while they are made. Each row remembers the line that it comes from.</summary>
sealed class MasterDraft
{
    readonly Dictionary<Type, IList> tables = [];
    readonly Dictionary<object, Place> places = new(ReferenceEqualityComparer.Instance);

    /// <summary>The classes of all tables, also of those that stay empty.</summary>
    public static IReadOnlyList<Type> Classes { get; } =
        [.. typeof(MasterTables).Assembly.GetTypes()
                .Where(type => type.Name.EndsWith("Master", StringComparison.Ordinal) && !type.IsAbstract),
            typeof(ServerRules)];

    public List<ComposedText> Texts { get; } = [];

    public IList Of(Type rowClass) =>
        tables.TryGetValue(rowClass, out var rows)
            ? rows
            : tables[rowClass] = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(rowClass))!;

    public List<T> Of<T>() => (List<T>)Of(typeof(T));

    public void Add(Place place, object row)
    {
        Of(row.GetType()).Add(row);
        places.Add(row, place);
    }

    public Place PlaceOf(object row) => places[row];
}
