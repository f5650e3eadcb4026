using System.Collections;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Offers a product by itself, until the player has it or leaves it.</summary>
public static class SmartBundleController
{
    /// <summary>The offer after a daily gift, and when packs are offered that belong to it.</summary>
    const long FirstDaysProduct = 309056;
    const int AfterDailyGift = 5;

    /// <summary>The page that the gift was on is gone when the answer comes.</summary>
    public static void OfferAfterDailyGift()
    {
        var question = new ShopList();
        question.OnResponse += static answer =>
        {
            if (answer.ShopItemList?.Any(static item => item is { ShopId: FirstDaysProduct, IsBuy: true }) == true)
                CheckSmartBundle(AfterDailyGift);
        };
        question.Send();
    }

    /// <summary>Offers all packs that are meant for a moment, one after the other, while the player is at home.</summary>
    /// <param name="condition">A number of ShopItemPackConditionTypeMaster.</param>
    public static void CheckSmartBundle(int condition)
    {
        ShopItemPackMaster[] packs = [.. App.Tables.Of<ShopItemPackMaster>().Where(pack => pack.ConditionType2 == condition)];
        MainUI.Instance?.Manager.Run(Offer(packs));
    }

    static IEnumerator Offer(ShopItemPackMaster[] packs)
    {
        bool isElsewhere = false;
        foreach (var pack in packs)
            if (!isElsewhere && App.Tables.GetShopMaster(pack.ShopId) is { } product)
                yield return Offer(pack, product, () => isElsewhere = true);
    }

    /// <param name="closed">The game has gone on to something else, and the player has said neither yes nor no.</param>
    static IEnumerator Offer(ShopItemPackMaster pack, ShopMaster product, Action closed)
    {
        // In a party, friends would wait for whoever reads it.
        while (MainUI.Instance is { CurrentScreen: not ShowDownBattlePrepUI })
        {
            var page = CoreUI.ShowPage<ShopFeatureDealUI>(deal => deal.Product = product);
            while (page.IsShown) yield return null;
            if (page.IsChosen)
            {
                var payment = new Payment(product);
                yield return payment.Main();
                // The server has told why, and the store may have sold it all the same: nobody should pay once more.
                if (payment.End == Payment.Ends.Refused) yield break;
                if (payment.End == Payment.Ends.Cancelled) continue;
                if (payment.End != Payment.Ends.Paid)
                {
                    yield return Tell("#SHOP", Text("#SHOP_PURCHASEFAILED"));
                    continue;
                }
                yield return Tell("#MBOX_HEADER_NOTICE", Text("#MBOX_MSG_PURCHASESUCCESS", Text(product.Name)));
                yield break;
            }
            bool? goesBack = null;
            if (page.IsLeft)
            {
                var warning = PopupService.ShowBlockScreenMessagePopupWithTwoButtons(Text(pack.MessageHeader),
                    Text(pack.MessageText), new(Text("#CLOSE"), () => goesBack = false),
                    new(Text("#mbox_msg_backtooffer"), () => goesBack = true));
                warning.BackPressed = () => warning.OnPress(0);
                while (warning.IsShown) yield return null;
            }
            if (goesBack is null) closed();
            if (goesBack != true) yield break;
        }
    }

    static IEnumerator Tell(string title, string text)
    {
        var answer = new BoxAnswer();
        MessageBox.ShowOk(Text(title), text, answer.Take);
        yield return answer;
    }
}
