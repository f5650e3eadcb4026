using net.tamrel.vorsk.schema.shop;

namespace Vorsk.Client;

/// <summary>What a crate costs: in diamonds, gold or friend points, in the store's money, or nothing.</summary>
public sealed class CratePrice : InterfaceComponent
{
    [Child] readonly Image currency = null!;
    [Child] readonly Label price = null!;

    public void Show(ShopItemT item)
    {
        bool isInStore = Payment.IsSoldInStore(item.ProductId), isFree = !isInStore && item.CostAmount == 0;
        currency.Object.ActiveSelf = !isInStore && !isFree;
        currency.Sprite = Interface.Sprites.Find(item.CostType switch { 2 => "gold", 3 => "social", _ => "diamond" });
        price.Text = isFree ? LocalizationManager.Text("#FREE")
            : isInStore ? IAPManager.Instance.Products.GetValueOrDefault(item.ProductId)?.Price ?? "" : Common.ToCommaString(item.CostAmount);
    }
}
