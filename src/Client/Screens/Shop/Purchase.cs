using System.Collections;
using net.tamrel.vorsk.schema.reward;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>The way from the press on a product to what it gives. It holds its product, so no late answer meets another one.</summary>
sealed class Purchase(ShopUI shop, ShopItemT item, GachaTemplates gacha)
{
    /// <summary>Fills the energy; bought at one press.</summary>
    const long EnergyProduct = 103001;

    IReadOnlyList<FbsRewardT> rewards = [];

    public IEnumerator Main()
    {
        Tell(ConstEvents.Gacha_ShopItemSelect, item.ShopId);
        if (item.ShopId == EnergyProduct) yield return FillEnergy();
        else
        {
            if (!item.IsGacha() && App.Tables.GetShopMaster(item.ShopId) is { DisplayType: 1 } deal)
            {
                var page = CoreUI.Show<ShopFeatureDealUI>(made => made.Product = deal);
                while (page.IsShown) yield return null;
                if (!page.IsChosen) yield break;
            }
            ResponseShopReviewT? contents = null;
            yield return shop.AskAndWait(new ShopReview(item.ShopId), answer => contents = answer);
            if (contents is null) yield break;
            Tell(ConstEvents.Gacha_ShopItemOpen, item.ShopId);
            if (!ShopBalance.IsEnough(item)) ShopBalance.ShowMissing(item, shop);
            else yield return Pay(asks: true);
        }
    }

    IEnumerator FillEnergy()
    {
        if (App.Player.Energy < App.Player.EnergyCap) yield return Pay(asks: false);
        else ShowOk(Text("#STORE_ENERGY_FULL"), Text("#STORE_ENERGY_FULL_DESCRIPTION"));
    }

    /// <summary>A purchase that the player has cancelled in the store asks once more.</summary>
    IEnumerator Pay(bool asks)
    {
        Payment payment;
        do
        {
            var answer = new BoxAnswer();
            if (asks)
            {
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
            rewards = payment.Rewards;
            shop.Play(UISoundType.Common_Purchase);
            yield return item.IsGacha() ? OpenCrates() : TellSuccess();
        }
        shop.GetStore();
    }

    IEnumerator TellSuccess()
    {
        var notice = new BoxAnswer();
        ShowOk(Text("#MBOX_HEADER_NOTICE"), Text("#MBOX_MSG_PURCHASESUCCESS", Text(item.Name)), notice.Take);
        yield return notice;
    }

    /// <summary>One crate after the other, until the player skips the rest.</summary>
    IEnumerator OpenCrates()
    {
        bool isSkipped = false;
        for (int i = 0; i < rewards.Count && !isSkipped; i++)
        {
            string place = rewards.Count > 1 ? Text("#CRATE_PLACE", i + 1, rewards.Count) : "";
            yield return gacha.Open(item.IsPremiumGacha(), item.ShopId, (Text(item.Name), place), skipped => isSkipped = skipped);
        }
        yield return TellSuccess();
        Tell(ConstEvents.Gacha_AnimationFinish);
    }

    void Tell(ConstEvents happening, params object?[] what) => EventSystem.Instance?.Broadcast(happening, shop, what);
}
