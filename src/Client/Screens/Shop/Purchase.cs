using System.Collections;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>The way from the press on a product to what it gives. It holds its product, so no late answer meets another one.</summary>
sealed class Purchase(ShopUI shop, ShopItemT item)
{
    /// <summary>Fills the energy; bought at one press.</summary>
    const long EnergyProduct = 103001;

    public IEnumerator Main()
    {
        Tell(ConstEvents.Gacha_ShopItemSelect, item.ShopId);
        if (item.ShopId == EnergyProduct)
        {
            if (App.Player.Energy < App.Player.EnergyCap) yield return Pay(asks: false);
            else ShowOk(Text("#STORE_ENERGY_FULL"), Text("#STORE_ENERGY_FULL_DESCRIPTION"));
            yield break;
        }
        if (!item.IsGacha() && App.Tables.GetShopMaster(item.ShopId)?.DisplayType == 1)
        {
            var deal = CoreUI.Show<ShopFeatureDealUI>(page => page.Product = App.Tables.GetShopMaster(item.ShopId)!);
            while (deal.IsShown) yield return null;
            if (!deal.IsChosen) yield break;
        }
        ResponseShopReviewT? contents = null;
        yield return shop.AskAndWait(new ShopReview(item.ShopId), answer => contents = answer);
        if (contents is null) yield break;
        Tell(ConstEvents.Gacha_ShopItemOpen, item.ShopId);
        if (!ShopBalance.IsEnough(item))
        {
            ShopBalance.ShowMissing(item, shop);
            yield break;
        }
        yield return Pay(asks: true);
    }

    /// <summary>A purchase that the player has cancelled in the store asks once more.</summary>
    IEnumerator Pay(bool asks)
    {
        Payment payment;
        do
        {
            if (asks)
            {
                var answer = new BoxAnswer();
                ShowYesNo(Text("#MBOX_HEADER_PURCHASE"), Text("#MBOX_MSG_PURCHASECONFIRM"), answer.Take);
                yield return answer;
                if (answer.Pressed != Buttons.Yes) yield break;
                Tell(ConstEvents.Gacha_ShopItemPurchaseConfirm);
            }
            payment = new(item);
            yield return payment.Main();
        }
        while (payment.End == Payment.Ends.Cancelled);
        Tell(ConstEvents.Gacha_AppliedPurchaseToServer, payment.End == Payment.Ends.Paid);
        if (payment.End == Payment.Ends.Paid)
        {
            shop.Play(UISoundType.Common_Purchase);
            var notice = new BoxAnswer();
            ShowOk(Text("#MBOX_HEADER_NOTICE"), Text("#MBOX_MSG_PURCHASESUCCESS", Text(item.Name)), notice.Take);
            yield return notice;
        }
        shop.GetStore();
    }

    void Tell(ConstEvents happening, params object?[] what) => EventSystem.Instance?.Broadcast(happening, shop, what);
}
