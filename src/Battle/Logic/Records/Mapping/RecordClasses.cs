namespace KelGameLogic;

/// <summary>The classes that a document may name as its "type". No others are ever created from data.</summary>
public static class RecordClasses
{
    static readonly Dictionary<string, Type> byName = typeof(RecordClasses).Assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false }
            && type.IsDefined(typeof(SharedAttribute), inherit: true))
        .ToDictionary(type => type.FullName!);

    public static IReadOnlyCollection<Type> All => byName.Values;

    public static Type? Find(string? name) => name == null ? null : byName.GetValueOrDefault(name);

    /// <exception cref="RecordException">There is no such class, or it can't stand in the place of
    /// <paramref name="expected"/>.</exception>
    public static Type Find(string? name, Type expected) => Find(name) switch
    {
        null => throw new RecordException($"unknown record type {name}"),
        var type when !type.IsAssignableTo(expected) => throw new RecordException($"{type.Name} is no {expected.Name}"),
        var type => type,
    };
}
