using System.Collections.Concurrent;
using System.Reflection;

namespace KelGameLogic.Tests;

/// <summary>
/// Makes records of every class, with members that nobody has thought through. The same seed makes the same ones.
/// </summary>
sealed class RandomRecords(int seed)
{
    /// <summary>Records within records. Deeper ones are left out.</summary>
    const int Depth = 4;

    /// <summary>
    /// States of players and of heroes who come and go can't be those of any unit, charges run out when any event uses them, and
    /// creeps multiply when each that is hit brings new ones.
    /// </summary>
    static readonly Type[] special =
    [
        typeof(CooldownWithStackData), typeof(SpawnCreepData), typeof(SpawnCreepNodeData),
        typeof(HeroMoveUpNodeData), typeof(HeroSkillAINodeData), typeof(MissionEndData), typeof(PlayerSwitchHeroStateData),
        typeof(PlayerContinueStateData), typeof(ChangeAutoPlayData), typeof(HeroSwitchStateData),
    ];

    static readonly Type[] classes = [.. RecordClasses.All.Where(type => !special.Any(type.IsAssignableTo))
        .OrderBy(type => type.FullName, StringComparer.Ordinal)];

    static readonly ConcurrentDictionary<Type, Type[]> fitting = new();

    readonly Random random = new(seed);

    /// <summary>The action that all members name that hold one's id. It should lead nowhere, or actions run in circles.</summary>
    public uint NamedAction { get; init; }

    public int Next(int end) => random.Next(end);

    public T Pick<T>(IReadOnlyList<T> items) => items[random.Next(items.Count)];

    public T Make<T>() where T : class => (T)Make(Pick(ClassesFor(typeof(T))), Depth);

    static Type[] ClassesFor(Type type) =>
        fitting.GetOrAdd(type, static wanted => [.. classes.Where(known => known.IsAssignableTo(wanted))]);

    object Make(Type type, int depth)
    {
        object record = Activator.CreateInstance(type)!;
        foreach (var member in MstMemberTable.For(type).Members)
            if (!member.IsReadOnly && (member.ReferencedClass != null || random.Next(3) > 0)
                && MakeValue(member, member.Type, depth) is { } value) member.Set(record, value);
        return record;
    }

    object? MakeValue(MstMember member, Type type, int depth)
    {
        if (member.ReferencedClass is { } referenced && !type.IsArray) return MakeId(referenced);
        if (type.IsArray) return MakeArray(member, type.GetElementType()!, depth);
        if (type == typeof(bool)) return random.Next(2) == 0;
        if (type == typeof(uint)) return MakeNumber(member.Key);
        if (type == typeof(int)) return random.Next(2);
        if (type == typeof(FInt)) return Pick<FInt>([0, FInt.Half, 1, 2, 5, 90, -1]);
        if (type == typeof(FVector)) return new FVector(random.Next(9) - 4, random.Next(9) - 4);
        if (type.IsEnum) return MakeEnum(type);
        if (!type.IsClass || type == typeof(string) || depth == 0) return null;
        return ClassesFor(type) is { Length: > 0 } found ? Make(Pick(found), depth - 1) : null;
    }

    Array? MakeArray(MstMember member, Type element, int depth)
    {
        object[] values = [.. Enumerable.Range(0, random.Next(3))
            .Select(_ => MakeValue(member, element, depth)).OfType<object>()];
        var array = Array.CreateInstance(element, values.Length);
        values.CopyTo(array, 0);
        return array;
    }

    object? MakeId(Type record) =>
        record == typeof(ActionData)
            ? NamedAction : record == typeof(HeroMstData) ? 101u : record == typeof(CreepMstData) ? 501u : null;

    uint MakeNumber(string key) => key switch
    {
        _ when key.Contains("stack") || key.Contains("count") || key.Contains("number") => (uint)random.Next(1, 4),
        _ when key.Contains("percent") || key.Contains("chc") => Pick<uint>([0, 30, 100, 150]),
        _ => Pick<uint>([0, 1, 60, 200, 700, 2000]),
    };

    object MakeEnum(Type type)
    {
        object[] values = [.. Enum.GetValues(type).Cast<object>()];
        if (!type.IsDefined(typeof(FlagsAttribute))) return Pick(values);
        return Enum.ToObject(type,
            values.Where(_ => random.Next(2) == 0).Aggregate(0L, (sum, value) => sum | Convert.ToInt64(value)));
    }
}
