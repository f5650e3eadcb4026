using System.Globalization;
using Tamrel.Store;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>A deal with all that it holds, before it is bought; also how the game offers one by itself.</summary>
public sealed class ShopFeatureDealUI : GamePage
{
    [Child("Panel/Plate/Title")] readonly Label dealTitle = null!;
    [Child] readonly Image itemImage = null!;
    [Child] readonly Label descriptor = null!;
    [Child] readonly Label purchaseLimitText = null!;
    [Child] readonly PurchaseButton buyButton = null!;
    [Child] readonly UIListHandler content = null!;

    public ShopMaster Product { get; set; } = new();

    /// <summary>The player wants it, and the page has closed.</summary>
    public bool IsChosen { get; private set; }

    /// <summary>The player has closed it. Without a choice, the game has gone on to something else.</summary>
    public bool IsLeft { get; private set; }

    public void OnBuy()
    {
        IsChosen = true;
        Close();
    }

    public override bool Back()
    {
        IsLeft = true;
        return base.Back();
    }

    protected override void Enter(object? kept)
    {
        dealTitle.Text = Text(Product.Name);
        descriptor.Text = Text(Product.Description);
        UITextureManager.Instance.SetShopSprite(itemImage, Product.Id.ToString(CultureInfo.InvariantCulture));
        purchaseLimitText.Text = Product.LimitCount is { } limit ? Text("#SHOPFEATUREPURCHASELIMIT", limit) : "";
        content.UpdateData([.. App.Tables.GetShopLineup(Product).Select((row, index) => new DealRow(index + 1, row))]);
        IAPManager.Instance.OnRequestProductSuccess += ShowPrice;
        if (Payment.IsSoldInStore(Product.GoogleProductId) && !IAPManager.Instance.Products.ContainsKey(Product.GoogleProductId))
            IAPManager.Instance.SetProducts([Product.GoogleProductId]);
        ShowPrice([]);
    }

    protected override object? Leave()
    {
        IAPManager.Instance.OnRequestProductSuccess -= ShowPrice;
        return null;
    }

    void ShowPrice(IReadOnlyList<StoreProduct> products) => buyButton.Show(new()
    {
        ShopId = Product.Id,
        ProductId = Product.GoogleProductId,
        CostType = Product.CostType,
        CostAmount = Product.CostAmount ?? 0,
        IsBuy = true,
    });
}

sealed record DealRow(int Number, RewardLineupMaster Reward);

/// <summary>Something that a deal holds.</summary>
sealed class ShopFeatureDealUIItem : ListItem<DealRow>
{
    [Child] readonly RewardTile img = null!;
    [Child] readonly Label itemID = null!;
    [Child] readonly Label itemName = null!;
    [Child] readonly Label details = null!;

    protected override void Show(DealRow row)
    {
        img.Show(row.Reward.ItemId, row.Reward.ItemNum);
        itemID.Text = Text("#SHOPFEATURE_ITEMID", row.Number);
        (itemName.Text, details.Text) = (Text(row.Reward.Description), Text(row.Reward.MoreInfo));
    }
}
