using System.Collections;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Sells diamonds in the middle of a battle, which stands still meanwhile.</summary>
public sealed class BattleContinueShopPage : GamePage, IShopCounter
{
    [Child] readonly UIListHandler packPanel = null!;
    [Child] readonly SceneObject noneLeft = null!;
    List<ShopItemT> packs = [];
    Routine? purchase;

    public void Review(ShopItemT item)
    {
        purchase?.Stop();
        purchase = Run(Buy(item));
    }

    void GetPacks() => Ask(new ShopList(), answer =>
    {
        packs = [.. (answer.ShopItemList ?? []).Where(static item => item is { CostType: ShopCosts.Money, IsBuy: true }
            // What comes day by day gets nobody up now.
            && ShopSections.Of(item) != ShopSection.DailyPacks)];
        noneLeft.ActiveSelf = packs.Count == 0;
        packPanel.UpdateData(packs);
        IAPManager.Instance.SetProducts([.. packs.Select(static item => item.ProductId).Where(Payment.IsSoldInStore).Distinct()]);
    });

    protected override void Enter(object? kept)
    {
        IAPManager.Instance.OnRequestProductSuccess += ShowPrices;
        GetPacks();
    }

    protected override object? Leave()
    {
        IAPManager.Instance.OnRequestProductSuccess -= ShowPrices;
        return null;
    }

    void ShowPrices(IReadOnlyList<Tamrel.Store.StoreProduct> products) => packPanel.UpdateData(packs);

    IEnumerator Buy(ShopItemT item)
    {
        var answer = new BoxAnswer();
        ShowOkCancel(Text("#MBOX_HEADER_PURCHASE"), ShopPrice.Question(item), answer.Take);
        yield return answer;
        if (answer.Pressed != Buttons.Ok) yield break;
        var payment = new Payment(item);
        yield return payment.Main();
        if (payment.End == Payment.Ends.Paid) this.Play(UISoundType.Common_Purchase);
        GetPacks();
    }
}
