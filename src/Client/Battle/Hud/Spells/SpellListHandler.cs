namespace Vorsk.Client;

/// <summary>A list of spells of which only a few can be chosen at once; one more takes the place of the first choice.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class SpellListHandler : Component
{
    readonly List<SpellUIItemData> spellsSelectedList = [];
    IReadOnlyList<SpellUIItemData> dataList = [];

    [Child("Spells")] readonly UIListHandler listHandler = null!;

    public int NumberOfSpells { get; set; } = 2;

    /// <param name="selectedSpellIDList">The spells that are chosen already, in the order of the choices.</param>
    public void Init(IReadOnlyList<SpellUIItemData> spells, IEnumerable<uint>? selectedSpellIDList = null)
    {
        dataList = spells;
        spellsSelectedList.Clear();
        foreach (var spell in spells) spell.IsSelected = false;
        foreach (uint id in selectedSpellIDList ?? [])
            if (spells.FirstOrDefault(spell => spell.SpellID == id && !spell.IsSelected) is { } spell) Select(spell);
        listHandler.UpdateData(dataList);
    }

    public void AddSelected(SpellUIItemData spell)
    {
        Select(spell);
        listHandler.UpdateData(dataList);
    }

    public void ClearSelected(SpellUIItemData spell)
    {
        spell.IsSelected = false;
        spellsSelectedList.Remove(spell);
        listHandler.UpdateData(dataList);
    }

    public List<uint> GetSelectedSpellIDList() => [.. spellsSelectedList.Select(static spell => spell.SpellID)];

    void Select(SpellUIItemData spell)
    {
        if (spellsSelectedList.Count >= NumberOfSpells)
        {
            spellsSelectedList[0].IsSelected = false;
            spellsSelectedList.RemoveAt(0);
        }
        spell.IsSelected = true;
        spellsSelectedList.Add(spell);
    }
}
