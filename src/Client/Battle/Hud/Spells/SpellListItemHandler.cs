namespace Vorsk.Client;

/// <summary>A spell in the list; a click chooses it or takes the choice back.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class SpellListItemHandler : ListItem<SpellUIItemData>
{
    [Child] readonly Label spellName = null!;

    public Sprite? SelectedColor { get; set; }
    public Sprite? DiSelectedColor { get; set; }

    public void OnItemClicked()
    {
        var list = GetInParents<SpellListHandler>()!;
        if (Entry.IsSelected) list.ClearSelected(Entry);
        else list.AddSelected(Entry);
    }

    protected override void Show(SpellUIItemData spell)
    {
        spellName.Text = spell.SpellName;
        Get<Image>()!.Sprite = spell.IsSelected ? SelectedColor : DiSelectedColor;
    }
}
