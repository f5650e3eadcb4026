namespace KelGameLogic;

/// <summary>
/// Every record that an action is built of: the action itself, its states, set-ups and effects. They form a
/// tree.
/// </summary>
[Shared]
public abstract class BaseActionData
{
    /// <summary>The number by which a skill's description refers to this record.</summary>
    [StorageKey("description_variable_index")] public uint DescriptionVariableIndex { get; init; }

    /// <summary>The records that this one refers to directly.</summary>
    public virtual IEnumerable<BaseActionData> Children => [];

    /// <summary>All records below this one, each before its own children.</summary>
    public IEnumerable<BaseActionData> Descendants => Children.SelectMany(child => child.Descendants.Prepend(child));

    /// <summary>The given records without the missing ones.</summary>
    protected static IEnumerable<BaseActionData> Present(params BaseActionData?[] records) => records.OfType<BaseActionData>();

    /// <summary>A value as the skill's description shows it; null when the record has none of this type.</summary>
    public virtual string? Describe(DescriptionVariableType type, int levelIndex) => null;
}
