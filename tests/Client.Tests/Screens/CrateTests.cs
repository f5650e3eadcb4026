using net.tamrel.vorsk.schema.reward;
using net.tamrel.vorsk.schema.shop;

namespace Vorsk.Client.Tests;

public sealed class CrateTests : IDisposable
{
    const long Crate = 306003, AnvilShards = 300101, Anvil = 1100101, Gate = 1100102, Kite = 1100201, Plum = 800001, Unknown = 77;
    readonly PageFixture game = new();

    public CrateTests() => ClientMstDataManager.Instance.Load();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachHeroOfACrateWalksPastOnce()
    {
        var page = CoreUI.ShowPage<HeroCrateUI>(made => made.Offer = new(Item(900), [],
            Rewards(AnvilShards, Unknown, Anvil, Plum, Gate, Kite)));
        game.Wait(1);
        Assert.Equal(("Anvil", false, true), (game.Text("HeroName"), game.CanPress("PreButton"), game.CanPress("NextButton")));
        string[] seen = [.. Enumerable.Range(0, 2).Select(_ => Next())];
        Assert.Equal(["Gate", "Kite"], seen);
        Assert.False(game.CanPress("NextButton"));
        game.Press("AllHeroes");
        game.Wait(0.5f);
        Assert.Equal(3, game.All<HeroCrateInfoItem>("CrateHeroCard").Count);
        game.Escape();
        game.Press("BuyButton");
        game.Wait(0.5f);
        Assert.Equal((true, false), (page.IsChosen, page.IsShown));
    }

    [Fact]
    public void TheArrowsOfALoneHeroLeadToNobodyElse()
    {
        CoreUI.ShowPage<HeroCrateUI>(made => made.Offer = new(Item(900), [], Rewards(Anvil)));
        game.Wait(1);
        Assert.Equal((false, true), (game.CanPress("PreButton"), game.CanPress("NextButton")));
        game.Press("NextButton");
        Assert.Equal(("Anvil", true, false), (game.Text("HeroName"), game.CanPress("PreButton"), game.CanPress("NextButton")));
    }

    [Theory]
    [InlineData(900, "Open 900")]
    [InlineData(0, "Open for free")]
    public void ACrateSaysInWordsWhatItTakesToOpenIt(int cost, string words)
    {
        CoreUI.Show<HeroCrateUI>(made => made.Offer = new(Item(cost), [], Rewards(Anvil)));
        game.Wait(0.5f);
        Assert.Equal(words, string.Join(' ', game.All<Label>("Text").Concat(game.All<Label>("Price"))
            .Where(static label => label.Object.Parent!.Name == "BuyButton").Select(static label => label.Text)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    [InlineData(10)]
    public void EachRewardIsPresentedAndThenAllAtOnce(int count)
    {
        var opening = new CrateOpening(Item(900),
            Rewards([.. Enumerable.Repeat(AnvilShards, count - 1), Gate]), 0, IsSkipped: false);
        for (int i = 0; i < count - 1; i++)
        {
            var one = Show(opening with { Index = i });
            Assert.Equal($"{i + 1}/{count}", game.Text("Place"));
            game.Press("NextBtn");
            Assert.Equal(HeroObtainedUI.Ends.Next, one.End);
        }
        var last = Show(opening with { Index = count - 1 });
        game.Press("OkBtn");
        game.Wait(1);
        Assert.Equal(count, game.All<HeroCrateDetailItem>("CrateGift").Count);
        game.Press("RecapBuyBtn");
        Assert.Equal(HeroObtainedUI.Ends.Again, last.End);
    }

    [Fact]
    public void WhatTheTablesDontKnowIsPassedOver()
    {
        Show(new(Item(900), Rewards(Unknown, Plum, Gate, Unknown), 0, IsSkipped: false));
        Assert.Equal(("Gate", "3/4"), (game.Text("HeroName"), game.Text("Place")));
        Show(new(Item(900), Rewards(Gate, Unknown), 1, IsSkipped: false));
        Assert.Single(game.All<HeroCrateDetailItem>("CrateGift"));
    }

    [Fact]
    public void WhoSkipsOrOpensAFreeCrateSeesAllAndCanOnlyClose()
    {
        var page = Show(new(Item(0), Rewards(Anvil, Unknown), 0, IsSkipped: true));
        Assert.Equal((1, false, false),
            (game.All<HeroCrateDetailItem>("CrateGift").Count, game.Sees("RecapBuyBtn"), game.Sees("OkBtn")));
        game.Escape();
        Assert.Equal(HeroObtainedUI.Ends.Finished, page.End);
    }

    [Fact]
    public void ACrateThatCannotBeSeenOpeningIsOpenAtOnceAndNothingIsSkipped()
    {
        bool? isSkipped = null;
        CoreUI.Instance!.Run(new GachaTemplates().Open(isPremium: false, Crate, ("", ""), skipped => isSkipped = skipped));
        game.Wait();
        Assert.False(isSkipped);
    }

    /// <summary>His text is the longest in the language that needs the most room.</summary>
    [Fact]
    public void WhatIsToldOfAHeroStandsClearOfTheButton()
    {
        LocalizationManager.Instance.Initialize(SystemLanguage.Indonesian);
        Interface.Current.Screen = new(720, 1280);
        Show(new(Item(900), Rewards(AnvilShards), 0, IsSkipped: false));
        var text = game.All<Label>("HeroBiography")[0];
        var button = game.All<Control>("OkBtn")[0].Rect;
        float foot = text.Rect.ToScreen(new(0, text.Rect.Rect.MaxY - text.TextSize.Height)).Y;
        Assert.True(foot > button.ToScreen(button.Rect.Max).Y);
    }

    [Fact]
    public void TheRowOfACrateFollowsWhoIsToldOf()
    {
        CoreUI.ShowPage<HeroCrateUI>(made => made.Offer = new(Item(900), [], Rewards(Anvil, Gate, Kite)));
        game.Wait(0.3f);
        var row = game.All<ModelSlide>("ModelSlide")[0];
        float Place() => row.Moving.Transform.LocalPosition.X;
        float first = Place();
        game.Until(() =>
        {
            game.Press("NextButton");
            return game.Text("HeroName") == "Gate";
        });
        game.Until(() => Place() == first + row.Rect.Width);
    }

    HeroObtainedUI Show(CrateOpening opening)
    {
        var page = CoreUI.ShowPage<HeroObtainedUI>(made => made.Opening = opening);
        game.Wait(0.6f);
        return page;
    }

    string Next()
    {
        game.Press("NextButton");
        game.Wait(1);
        return game.Text("HeroName");
    }

    static ShopItemT Item(int price) =>
        new() { ShopId = Crate, Name = "#shop_name_306003", CostType = 1, CostAmount = price, LineupCount = 10, IsBuy = true };

    static List<FbsRewardT> Rewards(params IEnumerable<long> items) =>
        [.. items.Select(static item => new FbsRewardT { ItemId = item, Num = 1 })];
}
