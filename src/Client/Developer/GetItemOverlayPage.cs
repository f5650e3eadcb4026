/*
 * Sends the id and number of each WantedItem found under items in one request, and once that is
 * answered fetches the inventory, updates the player and closes.
 */
namespace Core.UI;

/// <summary>Gives a developer the items that he names.</summary>
public sealed class GetItemOverlayPage : GamePage
{
    [Child] readonly SceneObject items = null!;

    public void OnGetItem()
    {
        var wanted = new List<WantedItem>();
        items.GetAll(wanted);
        Ask(new DebugAddItem([.. wanted.Select(static item => (item.ItemId, item.Num))]), _ => Ask(new GetInventory(), answer =>
        {
            App.Player.UpdateInventory(answer);
            Close();
        }));
    }
}
