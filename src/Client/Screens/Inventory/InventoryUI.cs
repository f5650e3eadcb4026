using net.tamrel.vorsk.schema.inventory;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>The player's bag: what he has, what it is for, and what he gets for it.</summary>
public sealed class InventoryUI : GameScreen
{
    const string Fits = "#74E08A", TooMuch = "#FF7466";

    [Child] readonly ToggleGroup controller = null!;
    [Child] readonly UIListHandler itemPanel = null!;
    [Child] readonly Label emptyText = null!;
    [Child] readonly Label amount = null!;
    [Child] readonly SceneObject expandButton = null!;
    [Child] readonly SceneObject inventoryInfo = null!;
    [Child] readonly ItemInfo itemSelector = null!;
    [Child] readonly Button sellButton = null!;
    ResponseGetInventoryT inv = new() { Items = [] };
    int cat = 1;

    public InventoryItemT? Selected { get; private set; }

    public void Select(InventoryItemT item)
    {
        Selected = item;
        itemPanel.UpdateData(Shown);
        var master = App.Tables.GetItemMaster(item.ItemId)!;
        itemSelector.Show(master, item.Num);
        sellButton.Interactable = InventoryPopUp.CanSell(master);
    }

    public void ShowItemLocator() => GetMore.ShowItemLocator(Selected!.ItemId);

    public void ShowSellPanel()
    {
        var item = App.Tables.GetItemMaster(Selected!.ItemId)!;
        string name = ItemTexts.NameOf(item.Id);
        CoreUI.Show<InventoryPopUp>(panel =>
        {
            (panel.Item, panel.Owned) = (item, App.Player.GetInventoryNum(item.Id));
            panel.Confirmed += num => MessageBox.ShowYesNo(Text("#INVENTORY_TITLE"),
                Text("#INVENTORY_CONFIRM", Common.ToCommaString(num), name), pressed =>
                {
                    if (pressed == MessageBox.Buttons.Yes) SellItem(panel, num);
                });
        });
    }

    public void ShowExpandPanel()
    {
        bool isEnough = App.Player.Gem >= inv.ExpandCost;
        string question = Text(isEnough ? "#INVENTORY_EXPANDMSG" : "#INVENTORY_EXPANDMSGNOGEMS", inv.ExpandCost);
        MessageBox.ShowYesNo(Text("#INVENTORY_EXPANDTITLE"), question, pressed =>
        {
            if (pressed != MessageBox.Buttons.Yes) return;
            if (isEnough) Ask(new ExpandInventory(), answer => SetInventorySize(answer.CurrentSlot));
            else CoreUI.Show<ShopUI>(shop => shop.Target = ShopTarget.Diamonds);
        });
    }

    protected override void Enter(object? kept)
    {
        for (int i = 0; i < controller.Toggles.Count; i++)
        {
            int tab = i + 1;
            controller.Toggles[i].Changed += isOn => { if (isOn) PopulateCategory(tab); };
        }
        GetInventory();
    }

    /// <summary>In the server's order. What the tables don't know has no place.</summary>
    List<InventoryItemT> Shown => [.. inv.Items.Where(item => App.Tables.GetItemMaster(item.ItemId)?.InventoryTabId == cat)];

    void GetInventory() => Ask(new GetInventory(), answer =>
    {
        inv = answer;
        App.Player.UpdateInventory(answer);
        SetInventorySize(answer.UserSlotCap);
        PopulateCategory(cat);
    });

    void PopulateCategory(int tab)
    {
        cat = tab;
        var items = Shown;
        inventoryInfo.ActiveSelf = items.Count > 0;
        emptyText.Object.ActiveSelf = items.Count == 0;
        if (items.Count > 0) Select(items[0]);
        else itemPanel.UpdateData(items);
    }

    void SetInventorySize(long places)
    {
        inv.UserSlotCap = places;
        amount.Text = $"<{(inv.CurrentSlot <= places ? Fits : TooMuch)}>{inv.CurrentSlot}</color>/{places}";
        expandButton.ActiveSelf = places != inv.MaxSlot;
    }

    void SellItem(InventoryPopUp panel, int num) => Ask(new SellItem((int)panel.Item.Id, num), _ =>
    {
        panel.Close();
        this.Play(UISoundType.Common_Purchase);
        MessageBox.ShowOk(Text("#INVENTORY_TITLE"),
            Text("#INVENTORY_SELL_TEXT", Common.ToCommaString(num), ItemTexts.NameOf(panel.Item.Id)));
        GetInventory();
    });
}
