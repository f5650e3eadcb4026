using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.shop;
using net.tamrel.vorsk.schema.user;
using Tamrel.Store;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

public sealed class ShopTests : IDisposable
{
    const long Gems = 100001, Gold = 100002, BagOfGold = 102002, Tickets = 201001, Pouch = 101002, Jar = 101003, Month = 101005,
        Start = 309056, EnergyProduct = 103001, LanternCrate = 306002;
    readonly PageFixture game = new();
    readonly ManualClock clock = new();
    readonly List<long> bought = [];
    readonly HashSet<long> gone = [];

    public ShopTests()
    {
        ServerClock.Instance.Source = clock;
        SingleInstances.Set<IStore>(new TestStore());
        game.Server.On<ShopList>(List);
        game.Server.On<ShopReview>(_ => new ResponseShopReviewT());
        game.Server.On<ShopBuy>(buy => Buy(buy.Request.ShopId));
        game.Server.On<GooglePayment>(payment => Buy(App.Tables.Of<ShopMaster>()
            .First(row => row.GoogleProductId == StoreProduct.Read(payment.Request.ReceiptData)!.Id).Id));
        Own(Gems, 90);
        Own(Gold, 1499);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AProductIsPaidOnceAndTheShopShowsWhatIsLeft()
    {
        Open(ShopTarget.Gold);
        game.Press("PurchaseBtnBase", Index(BagOfGold));
        game.Press("PurchaseBtnBase", Index(BagOfGold));
        Assert.Equal("Do you want “Bag of gold”?\nPrice: 90 diamonds", game.BoxText);
        game.Answer(0);
        Assert.Contains("Bag of gold", game.BoxText);
        game.Answer(0);
        Assert.Equal([BagOfGold], bought);
        Assert.Contains("trackEvent(name=item_purchased", string.Join('\n', game.Reports));
        Assert.False(game.CanPress("PurchaseBtnBase", Index(BagOfGold)));
    }

    [Theory]
    [InlineData(900001, Tickets)]
    [InlineData(500011, 309001)]
    public void WhoLooksForSomethingIsLedToWhereItIsSold(long item, long product)
    {
        string name = App.Tables.GetShopMaster(product)!.Name;
        Open(ItemPlaces.Find(App.Tables, item).First(place => place.Name == name).Shop!);
        Assert.NotEqual(-1, Index(product));
    }

    [Fact]
    public void InABattleNothingIsSoldThatComesOnlyDayByDay()
    {
        CoreUI.Show<BattleContinueShopPage>();
        game.Wait(0.5f);
        Assert.Equal((true, false), (game.Sees($"Product{Pouch}"), game.Sees($"Product{Month}")));
    }

    [Fact]
    public void OneCoinTooFewLeadsToMoreGold()
    {
        Open(ShopTarget.Supplies);
        game.Press("PurchaseBtnBase", Index(Tickets));
        game.Answer(0);
        Assert.Equal((true, 0), (game.Sees("CreditsPanel"), bought.Count));
        Own(Gold, 1500);
        Open(ShopTarget.Supplies);
        game.Press("PurchaseBtnBase", Index(Tickets));
        game.Answer(0);
        Assert.Equal([Tickets], bought);
    }

    [Fact]
    public void APurchaseThatIsCancelledInTheStoreAsksOnceMore()
    {
        App.Tables.GetShopMaster(Jar)!.CostAmount = 299;
        Open(ShopTarget.Diamonds);
        Assert.Equal(("Free", "2.99 TEST"), (Price(Pouch), Price(Jar)));
        game.Press("PurchaseBtnBase", Index(Pouch));
        Assert.Equal("Do you want “Pouch of diamonds”?\nPrice: Free", game.BoxText);
        game.Answer(0);
        Assert.Contains("Pouch of diamonds", game.BoxText);
        game.Answer(1);
        game.Answer(0);
        game.Answer(0);
        Assert.Equal([Pouch], bought);

        string Price(long product) => game.All<ShopUIItem>($"Product{product}").Single()
            .Object.Find("Foot/PurchaseBtnBase/Price")!.Get<Label>()!.Text;
    }

    [Fact]
    public void WhatTheStoreSellsOnlyOnceIsNotShown()
    {
        SingleInstances.Set<IStore>(new StrictStore());
        Open(ShopTarget.Diamonds);
        Assert.Equal((false, true), (game.Sees($"Product{Pouch}"), game.Sees($"Product{Jar}")));
    }

    [Fact]
    public void EnergyIsBoughtAtOnePressButNotBeyondItsCap()
    {
        App.Player.UpdateMyInfo(new() { Energy = 10, EnergyCap = 66, Gem = 90 });
        Open(ShopTarget.Energy);
        game.Press("PurchaseBtnBase", Index(EnergyProduct));
        Assert.Equal([EnergyProduct], bought);
        game.Answer(0);
        gone.Clear();
        App.Player.UpdateMyInfo(new() { Energy = 66, EnergyCap = 66, Gem = 90 });
        Open(ShopTarget.Energy);
        game.Press("PurchaseBtnBase", Index(EnergyProduct));
        Assert.Contains("use some energy", game.BoxText);
    }

    [Fact]
    public void ADealShowsWhatItHoldsBeforeItIsBought()
    {
        Open(ShopTarget.Start);
        game.Press("PurchaseBtnBase", Index(Start));
        game.Wait(0.4f);
        Assert.Equal(["1. Diamonds", "2. Loom", "3. Clear ticket"],
            game.All<Label>("ItemID").Zip(game.All<Label>("ItemName"), (number, name) => $"{number.Text} {name.Text}"));
        game.Press("BuyButton");
        game.Wait(0.3f);
        game.Answer(0);
        game.Answer(0);
        Assert.Equal([Start], bought);
    }

    /// <summary>Else the shop would light up between them. The server sells no second crate.</summary>
    [Theory]
    [InlineData(99, "where to get more", 1)]
    [InlineData(100, "Price: 100 diamonds", 1)]
    [InlineData(100, "Price: 100 diamonds", 0)]
    public void QuestionsAboutAnotherCrateLieOverWhatTheLastOneGave(int left, string question, int answer)
    {
        BuyLanternCrate(left);
        game.Press("RecapBuyBtn");
        Assert.Contains(question, game.BoxText);
        Assert.True(game.Sees("RecapRoot"));
        game.Answer(answer);
        Assert.False(game.Sees("RecapRoot"));
    }

    /// <summary>The call came before the page with what the crate gave, and now has to be answered first.</summary>
    [Theory]
    [InlineData(99)]
    [InlineData(100)]
    public void WhoFollowsAFriendOutOfTheShopIsntAskedAboutItAnyMore(int left)
    {
        BuyLanternCrate(left);
        MessageBox.ShowYesNo("", "A friend calls", static _ => MainUI.Instance!.Open(nameof(HomeUI)));
        CoreUI.Instance!.TopmostPage!.SiblingIndex = 0;
        game.Wait(0.5f);
        game.Press("RecapBuyBtn");
        Assert.Equal("A friend calls", game.BoxText);
        game.Answer(0);
        Assert.Null(game.BoxText);
    }

    [Fact]
    public void DiamondsBoughtInABattleGetFallenHeroesUp()
    {
        Own(Gems, 0);
        CoreUI.Show("SPContPage");
        game.Wait(1);
        Assert.False(game.CanPress("ContinueBattleButton"));
        game.Press("MoreGems");
        game.Wait(0.5f);
        game.Press("PurchaseBtnBase", Index(Pouch));
        game.Answer(0);
        game.Answer(0);
        Assert.Equal([Pouch], bought);
        game.Escape();
        Assert.True(game.CanPress("ContinueBattleButton"));
    }

    [Fact]
    public void ALessonShowsItsCrateAloneAndGoesOnForWhoHasIt()
    {
        game.Server.On<UpdateTutorial>(_ => new ResponseUpdateTutorialT());
        var root = new SceneObject("Root");
        root.Add<EventSystem>();
        root.Add<App>();
        var lessons = root.Add<TutorialManager>();
        lessons.Init(game.Scene.Templates.Load<TutorialFlow>("lessons/flow"), App.UserData.Tutorial);
        game.Server.On<UpdateTutorial>(static _ => new ResponseUpdateTutorialT());
        lessons.Run();
        lessons.Runner!.NextTo(nameof(TutorialComponents.GACHA_BOX_SELECT_SHOP_ITEM), skipOnExit: true);
        var refusals = new Queue<object>([NETWORKCONSTANTS.ERROR]);
        game.Server.On<ShopList>(list => refusals.TryDequeue(out object? refusal) ? refusal : List(list));
        Open(ShopTarget.Supplies);
        game.Answer(0);
        Assert.Equal(["Welcome crate"], game.All<Label>("ItemInfo").Select(name => name.Text));
        // One that the server refuses to show can be pressed again.
        game.Server.On<ShopReview>(static _ => NETWORKCONSTANTS.ERROR);
        for (int i = 0; i < 2; i++)
        {
            game.Press("PurchaseBtnBase");
            game.Answer(0);
        }
        gone.Add(399001);
        game.ShowScreen<ShopUI>();
        Assert.Contains("opened this crate already", game.BoxText);
        Assert.Equal("NOTICE", game.Box!.Object.Find("Panel/Plate/Title")!.Get<Label>()!.Text);
        game.Answer(0);
        Assert.Equal(nameof(TutorialComponents.GACHA_BOX_SELECT_HOME_SCREEN), lessons.Runner.CurrentTutorialComponent);
    }

    [Fact]
    public void WhatIsFreeAgainLaterCountsDown()
    {
        gone.Add(306001);
        Open(ShopTarget.Crates);
        Assert.Equal("01h 00m 00s", game.Text("UiCountDown"));
        clock.Advance(3601);
        game.Wait(0.5f);
        Assert.Equal("00h 00m 00s", game.Text("UiCountDown"));
    }

    [Fact]
    public void ADealThatEndsSaysWhen()
    {
        App.Tables.GetShopMaster(Start)!.EndsAt = clock.Millis + 5 * 3600_000;
        Open(ShopTarget.Start);
        Assert.Equal("05h 00m", game.All<Label>("EndCountDown").Single().Text);
    }

    [Theory]
    [InlineData(0, 1, true, "", ShopButtonKind.Free, true)]
    [InlineData(0, 1, false, "", ShopButtonKind.Waits, false)]
    [InlineData(50, 1, false, "none", ShopButtonKind.Diamonds, false)]
    [InlineData(50, 2, true, "", ShopButtonKind.Gold, true)]
    [InlineData(50, 3, true, "", ShopButtonKind.SocialPoints, true)]
    [InlineData(99, 99, true, "vorsk.unknown", ShopButtonKind.Store, false)]
    public void AProductHasAButtonForItsPrice(int price, int cost, bool canBuy, string product, ShopButtonKind kind, bool isOn) =>
        Assert.Equal(new(kind, isOn),
            ShopButton.Of(new() { CostAmount = price, CostType = cost, IsBuy = canBuy, ProductId = product }, inStore: null));

    object Buy(long shopId)
    {
        if (gone.Contains(shopId)) return NETWORKCONSTANTS.SHOP_BUY_REACH_LIMIT;
        bought.Add(shopId);
        gone.Add(shopId);
        if (shopId == Pouch) Own(Gems, App.Player.Gem + 60);
        return new ResponseShopBuyT { RewardList = [] };
    }

    ShopItemT Offer(ShopMaster row) => new()
    {
        ShopId = row.Id,
        Name = row.Name,
        ProductId = row.GoogleProductId,
        CostType = row.CostType,
        CostAmount = row.CostAmount ?? 0,
        HeaderId = row.HeaderId,
        SubHeaderId = row.SubHeaderId ?? 0,
        DisplayType = row.DisplayType ?? 0,
        IsBuy = !gone.Contains(row.Id),
        ResetNextBuy = clock.Millis + 3600_000,
        EndDate = row.EndsAt ?? 0,
    };

    static void Own(long item, long number) => App.Player.UpdateItems(new() { ItemId = item, Number = number });

    /// <summary>Sells the pouch once and for all.</summary>
    sealed class StrictStore : IStore
    {
        IReadOnlyList<string> sold = [];

        public event Action<StoreNews>? Told;

        public void SetProducts(IReadOnlyList<string> productIds) => sold = productIds;
        public void RequestProducts() => Told?.Invoke(new(StoreNewsKind.Products,
            [.. sold.Select(static id => new StoreProduct
            {
                Id = id,
                Type = id == "vorsk.diamonds.pouch" ? StoreProductType.NON_CONSUMABLE : StoreProductType.CONSUMABLE,
            })]));
        public void Purchase(string productId) { }
        public void Restore() { }
        public void Finish(StoreProduct product) { }
    }

    /// <summary>Where a product stands among those that are seen.</summary>
    int Index(long shopId) => game.All<PurchaseButton>("PurchaseBtnBase")
        .FindIndex(button => button.GetInParents<ShopUIItem>()!.Entry.ShopId == shopId);

    ResponseShopListT List(ShopList list) => new()
    {
        ShopItemList = [.. App.Tables.Of<ShopMaster>()
            .Where(row => list.Request.HeaderIdList.Contains(row.HeaderId)).Select(Offer)],
    };

    void Open(ShopTarget target)
    {
        game.ShowScreen<ShopUI>();
        CoreUI.Show<ShopUI>(shop => shop.Target = target);
        game.Wait(0.5f);
    }

    /// <summary>The player sees what it gave.</summary>
    /// <param name="left">Diamonds that he has after it.</param>
    void BuyLanternCrate(int left)
    {
        game.Server.On<GetCompactHeroList>(static _ => new ResponseGetCompactHeroListT());
        Own(Gems, 100);
        Open(ShopTarget.Crates);
        game.Press("PurchaseBtnBase", Index(LanternCrate));
        game.Wait(0.5f);
        game.Press("BuyButton");
        game.Answer(0);
        Own(Gems, left);
    }
}
