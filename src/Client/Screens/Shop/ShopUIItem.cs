using System.Globalization;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Where products are shown and bought.</summary>
public interface IShopCounter
{
    /// <summary>The player has pressed a product's button.</summary>
    void Review(ShopItemT item);
}

/// <summary>A product of any kind. What its template has no place for isn't shown.</summary>
public sealed class ShopUIItem : ListItem<ShopItemT>
{
    [Child] readonly Image itemImg = null!;
    [Child] readonly Label itemInfo = null!;
    [Child("Foot/PurchaseBtnBase")] readonly PurchaseButton purchaseBtnBase = null!;
    [Child("Foot/PurchaseFreeCountDown")] readonly SceneObject purchaseFreeCountDown = null!;
    [Child("Foot/PurchaseFreeCountDown/UiCountDown")] readonly UITimeCountDown uiCountDown = null!;
    [Child(Optional = true)] readonly Label? description = null;
    [Child(Optional = true)] readonly Label? limit = null;
    [Child(Optional = true)] readonly Label? itemQuantity = null;
    [Child(Optional = true)] readonly UITimeCountDown? endCountDown = null;
    [Child(Optional = true)] readonly UIListHandler? contents = null;
    [Child(Optional = true)] readonly Image? ground = null;

    /// <summary>The limit as in "1/3", not as in "1 left".</summary>
    public bool LimitOutOf { get; set; }

    /// <summary>Says in few words what a crate gives. How likely each thing is stands on the crate's own page.</summary>
    public bool Brief { get; set; }

    public void OnPurchase() => GetInParents<IShopCounter>()!.Review(Entry);

    protected override void Show(ShopItemT item)
    {
        var row = App.Tables.GetShopMaster(item.ShopId);
        string id = item.ShopId.ToString(CultureInfo.InvariantCulture);
        Object.Name = $"Product{id}";
        UITextureManager.Instance.SetShopSprite(itemImg, id);
        if (Interface.Sprites.Find($"shop-ground-{id}") is { } own) ground?.Sprite = own;
        itemInfo.Text = Text(item.Name);
        if (row is not null) description?.Text = Brief ? Gives(row) : Text(row.Description);
        ShowLimit(item);
        ShowButton(item);
        ShowEnd(item, row);
        if (row is not null) contents?.UpdateData([.. App.Tables.GetShopLineup(row)]);
    }

    static string Gives(ShopMaster crate)
    {
        var kinds = App.Tables.GetShopLineup(crate).ToLookup(thing => App.Tables.Of<ItemMaster>().Find(thing.ItemId)?.Type);
        return kinds[ItemTypes.Shards].FirstOrDefault() is { } shards
            ? Text(kinds.Contains(ItemTypes.Hero) ? "#SHOP_SHARDS_OR_HERO" : "#SHOP_SHARDS", shards.ItemNum)
            : Text(crate.Description);
    }

    void ShowLimit(ShopItemT item)
    {
        int left = item.LimitCount - item.CurrentCount;
        limit?.Text = item.LimitType == 0 ? "" : LimitOutOf ? $"{left}/{item.LimitCount}" : Text("#SHOP_LIMIT", left);
        itemQuantity?.Text = item.LineupCount > 1 ? $"x{item.LineupCount}" : "";
    }

    void ShowButton(ShopItemT item)
    {
        bool waits = ShopButton.Of(item, inStore: null).Kind == ShopButtonKind.Waits;
        (purchaseFreeCountDown.ActiveSelf, purchaseBtnBase.Object.ActiveSelf) = (waits, !waits);
        if (waits) uiCountDown.StartCountDown(item.ResetNextBuy, showSeconds: true);
        if (!waits) purchaseBtnBase.Show(item);
    }

    /// <summary>Until when a product is sold that isn't sold for ever.</summary>
    void ShowEnd(ShopItemT item, ShopMaster? row)
    {
        if (endCountDown is null) return;
        bool ends = item is { IsBuy: true, ProductId.Length: > 0 } && row?.EndsAt is not null
            && ServerClock.Until(item.EndDate) > TimeSpan.Zero;
        endCountDown.Object.Parent!.ActiveSelf = ends;
        if (ends) endCountDown.StartCountDown(item.EndDate, showSeconds: false);
    }
}
