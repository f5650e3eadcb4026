using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A material that something costs. A press tells where it is found.</summary>
public sealed class NeedRow : ListItem<Need>
{
    [Child] readonly CostView cost = null!;
    [Child("Cost/Name")] readonly Label itemName = null!;

    public void OnPress() => GetMore.ShowItemLocator(Entry.ItemId);

    protected override void Show(Need need)
    {
        cost.Show(need.ItemId, App.Player.Held(need.ItemId), need.Number);
        itemName.Text = ItemTexts.NameOf(need.ItemId);
    }
}
