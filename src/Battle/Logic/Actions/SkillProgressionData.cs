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
}

public static class SkillProgressionExtensions
{
    /// <summary>The table's value for the level index, or the plain one where the table is missing or empty.</summary>
    public static T At<T>(this SkillProgressionData<T>? table, int levelIndex, T plain) where T : struct =>
        table is { Values.Length: > 0 } ? SkillProgressionData<T>.ValueAt(table, levelIndex, plain) : plain;
}
