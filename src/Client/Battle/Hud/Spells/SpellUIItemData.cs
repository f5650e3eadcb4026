using System.Globalization;

namespace Vorsk.Client;

/// <summary>A spell that can be chosen from a list.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class SpellUIItemData
{
    public SpellUIItemData() { }

    /// <param name="values">May hold "spell_id" and "skill_name".</param>
    public SpellUIItemData(IReadOnlyDictionary<string, object> values)
    {
        if (values.TryGetValue("spell_id", out object? id)) SpellID = Convert.ToUInt32(id, CultureInfo.InvariantCulture);
        if (values.TryGetValue("skill_name", out object? name))
            SpellName = Convert.ToString(name, CultureInfo.InvariantCulture) ?? "";
    }

    public uint SpellID { get; set; }
    public string SpellName { get; set; } = "";
    public bool IsSelected { get; set; }
}
