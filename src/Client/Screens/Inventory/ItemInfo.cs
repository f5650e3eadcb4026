using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>An item with its name, its kind and what it is for.</summary>
public sealed class ItemInfo : InterfaceComponent
{
    [Child] readonly RewardTile tile = null!;
    [Child] readonly Label title = null!;
    [Child] readonly Label type = null!;
    [Child] readonly Label description = null!;

    public void Show(ItemMaster item, long held)
    {
        tile.Show(item.Id, held);
        (title.Text, type.Text, description.Text) = (Text(item.Name), ItemTexts.KindOf(item), Text(item.Description));
    }
}
