using System.Collections;
using net.tamrel.vorsk.schema.reward;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// The way from the press on a product to what it gives. It holds its product, so no late answer meets another one.
/// </summary>
sealed class Purchase(ShopUI shop, ShopItemT item, GachaTemplates gacha)
{
    /// <summary>Fills the energy; bought at one press.</summary>
    const long EnergyProduct = 103001;

    Payment? payment;

    /// <summary>Shows what the last crate gave, until another one opens or the player has had enough.</summary>
    HeroObtainedUI? given;
    bool isConfirmed, wantsAgain;

    public IEnumerator Main()
    {
        yield return item.ShopId == EnergyProduct ? FillEnergy() : Present();
        given?.Close();
        if (payment is not null) shop.GetStore();
    }

    IEnumerator FillEnergy()
    {
        if (App.Player.Energy < App.Player.EnergyCap) yield return Pay(asks: false);
        else ShowOk(Text("#STORE_ENERGY_FULL"), Text("#STORE_ENERGY_FULL_DESCRIPTION"));
    }

    /// <summary>Shows what it holds, as far as the player doesn't see that in the shop.</summary>
    IEnumerator Present()
    {
        if (!item.IsGacha() && App.Tables.GetShopMaster(item.ShopId) is { DisplayType: 1 } deal)
        {
            var page = CoreUI.ShowPage<ShopFeatureDealUI>(made => made.Product = deal);
            while (page.IsShown) yield return null;
            if (!page.IsChosen) yield break;
        }
        ResponseShopReviewT? contents = null;
        yield return shop.AskAndWait(new ShopReview(item.ShopId), answer => contents = answer);
        if (contents is null) yield break;
        // The lesson now waits for a button on the page that comes.
        Tell(ConstEvents.Gacha_ShopItemSelect, item.ShopId);
        if (item.IsGacha())
        {
            var page = CoreUI.ShowPage<HeroCrateUI>(made =>
                made.Offer = new(item, contents.RewardListFixed ?? [], contents.RewardListRandom ?? []));
            while (page.IsShown) yield return null;
            if (!page.IsChosen) yield break;
        }
        Tell(ConstEvents.Gacha_ShopItemOpen, item.ShopId);
        do yield return Buy();
        while (wantsAgain);
    }

    IEnumerator Buy()
    {
        wantsAgain = false;
        if (ShopBalance.IsEnough(item)) yield return Pay(asks: true);
        else yield return ShopBalance.TellMissing(item, shop);
    }

    /// <summary>A purchase that came to nothing in the store asks once more.</summary>
    IEnumerator Pay(bool asks)
    {
        do
        {
            if (asks)
            {
                yield return Confirm();
                if (!isConfirmed) yield break;
            }
            payment = new(item);
            yield return payment.Main();
        }
        while (payment.End is Payment.Ends.Failed or Payment.Ends.Cancelled);
        Tell(ConstEvents.Gacha_AppliedPurchaseToServer, payment.End == Payment.Ends.Paid);
        if (payment.End != Payment.Ends.Paid) yield break;
        shop.Play(UISoundType.Common_Purchase);
        yield return item.IsGacha() ? OpenCrates(payment.Rewards) : TellSuccess();
    }

    /// <summary>In a lesson nobody can say no.</summary>
    IEnumerator Confirm()
    {
        do
        {
            var answer = new BoxAnswer();
            shop.Hold(ShowYesNo(Text("#MBOX_HEADER_PURCHASE"), ShopPrice.Question(item), answer.Take));
            yield return answer;
            isConfirmed = answer.Pressed == Buttons.Yes;
        }
        while (!isConfirmed && TutorialHelper.IsInTutorial());
        if (isConfirmed) Tell(ConstEvents.Gacha_ShopItemPurchaseConfirm);
    }

    IEnumerator TellSuccess()
    {
        var notice = new BoxAnswer();
        ShowOk(Text("#MBOX_HEADER_NOTICE"), Text("#MBOX_MSG_PURCHASESUCCESS", Text(item.Name)), notice.Take);
        yield return notice;
    }

    /// <summary>One crate after the other, each with its hero, until the player skips the rest.</summary>
    IEnumerator OpenCrates(IReadOnlyList<FbsRewardT> rewards)
    {
        int index = 0;
        do
        {
            string place = rewards.Count > 1 ? Text("#CRATE_PLACE", index + 1, rewards.Count) : "";
            yield return gacha.Open(item.IsPremiumGacha(), item.ShopId, (Text(item.Name), place), isSkipped =>
            {
                given?.Close();
                given = CoreUI.ShowPage<HeroObtainedUI>(made => made.Opening = new(item, rewards, index, isSkipped));
            });
            while (given is { IsShown: true, End: HeroObtainedUI.Ends.None }) yield return null;
            index = given!.Opening.Index + 1;
        }
        while (given.End == HeroObtainedUI.Ends.Next);
        wantsAgain = given.End == HeroObtainedUI.Ends.Again;
        Heroes.Instance.RefreshList();
        if (!wantsAgain) Tell(ConstEvents.Gacha_AnimationFinish);
    }

    void Tell(ConstEvents happening, params object?[] what) => EventSystem.Instance?.Broadcast(happening, shop, what);
}
