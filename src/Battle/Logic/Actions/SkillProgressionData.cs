namespace KelGameLogic;

/// <summary>Values by level of a skill, gear or creep. Past the end the last one holds.</summary>
[Shared]
public sealed class SkillProgressionData<T> where T : struct
{
    [StorageKey("progression_values")] public T[]? Values { get; init; }

    /// <summary>The table's value for the level index, or the plain one where there is no table.</summary>
    public static T ValueAt(SkillProgressionData<T>? table, int levelIndex, T plain)
    {
        if (table?.Values is not { } values) return plain;
        return values.Length == 0 ? default : values[Math.Clamp(levelIndex, 0, values.Length - 1)];
    }

    /// <summary>The same, but a table without values counts as none.</summary>
    public static T FilledValueAt(SkillProgressionData<T>? table, int levelIndex, T plain) =>
        table is { Values.Length: > 0 } ? ValueAt(table, levelIndex, plain) : plain;
}
