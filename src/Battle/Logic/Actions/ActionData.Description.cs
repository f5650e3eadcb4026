namespace KelGameLogic;

/// <summary>
/// A number in an action's description: a value of the record with this <see
/// cref="BaseActionData.DescriptionVariableIndex"/>.
/// </summary>
public readonly record struct DescriptionVariable(
    [property: StorageKey("VariableID")] uint RecordIndex,
    [property: StorageKey("VariableType")] DescriptionVariableType Type);

public sealed partial class ActionData
{
    /// <summary>The texts of <see cref="DescriptionVariables"/> at a level; null for an action without any.</summary>
    /// <param name="localize">Gives the player's word for a text key.</param>
    public string[]? DescribeVariables(int levelIndex, Func<string, string> localize)
    {
        if (DescriptionVariables == null) return null;
        BaseActionData[] records = [.. Descendants];
        return [.. DescriptionVariables.Select(variable => variable.Type switch
        {
            DescriptionVariableType.PhysicalDamageType => Emphasize(localize("#PHYSICALATTACK")),
            DescriptionVariableType.DigitalDamageType => Emphasize(localize("#DIGITALATTACK")),
            _ => Find(variable, records, levelIndex),
        })];
    }

    static string Emphasize(string text) => $"<b><i>{text}</i></b>";

    /// <summary>
    /// The first record with the number answers. Only for the values of shields the search goes on behind
    /// others.
    /// </summary>
    static string Find(DescriptionVariable variable, BaseActionData[] records, int levelIndex)
    {
        bool isOfShield = variable.Type is DescriptionVariableType.ShieldHP or DescriptionVariableType.ShieldPhyDef
            or DescriptionVariableType.ShieldDigitalDef;
        foreach (var record in records)
        {
            if (record.DescriptionVariableIndex != variable.RecordIndex) continue;
            if (record.Describe(variable.Type, levelIndex) is { } text) return text;
            if (!isOfShield) break;
        }
        return "";
    }
}
