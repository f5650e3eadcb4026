using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

public sealed class HeroPageTests : IDisposable
{
    const long Anvil = 101, Gate = 102, Kite = 201;
    readonly PageFixture game = new();

    public HeroPageTests()
    {
        ClientMstDataManager.Instance.Load();
        AssetBundleManager.Instance.Init(new());
        game.Server.Otherwise = new OfflineServer();
        game.Server.On<MyInfo>(static _ => new ResponseMyInfoT { Level = 20, Gold = 1_000_000, IsFinished = true });
        App.Player.UpdateMyInfo(new() { Level = 20, Gold = 1_000_000 });
        Own(200);
    }

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    [Fact]
    public void ALateRecordOfTheHeroBeforeIsKeptButNotShown()
    {
        game.ShowScreen<CharacterEditUI>();
        Assert.Equal("Anvil", game.Text("Name"));
        game.Server.Holds = true;
        game.Press("RightButton");
        game.Press("RightButton");
        Assert.Equal(("Mortar", false), (game.Text("Name"), game.CanPress("LevelUpButton")));
        game.Server.LetGo(newestFirst: true);
        game.Wait();
        Assert.Equal(("Mortar", Gate, true), (game.Text("Name"), Heroes.Instance.Find(Gate)?.Id, game.CanPress("LevelUpButton")));
    }

    [Fact]
    public void AHeroChosenBeforeTheTeamsComeCanBeUsedOnceTheyAreThere()
    {
        Heroes.Instance.RefreshList();
        game.Server.Holds = true;
        game.ShowScreen<TeamSelectionUI>();
        game.Press($"Hero{Kite}");
        Assert.False(game.CanPress("UseButton"));
        game.Server.LetGo();
        game.Wait();
        Assert.True(game.CanPress("UseButton"));
    }

    [Fact]
    public void TheMenuOfAHeroStaysAtHisCardWhenTheWindowIsTurned()
    {
        Heroes.Instance.RefreshList();
        game.ShowScreen<TeamSelectionUI>();
        Press();
        Interface.Current.Screen = new(1104, 621);
        game.Wait();
        var turned = Place();
        game.Escape();
        Assert.Equal(Press(), turned);

        System.Numerics.Vector2 Press()
        {
            game.Press($"Hero{Kite}");
            game.Wait(0.5f);
            return Place();
        }

        System.Numerics.Vector2 Place() => game.All<HeroMenu>("ChoicePanel")[0].Rect.ScreenCentre();
    }

    [Fact]
    public void APressOnAHerosShardsChoosesHimToo()
    {
        game.Server.On<GetCompactHeroList>(static _ =>
            new ResponseGetCompactHeroListT { HeroList = [new() { Id = Anvil, Level = 1, Rank = 1 }] });
        game.ShowScreen<TeamSelectionUI>();
        game.Press("ShardBar", game.All<Control>("ShardBar").FindIndex(static bar => bar.Object.Parent!.Name == $"Hero{Kite}"));
        game.Wait(0.5f);
        Assert.True(game.Sees("AcquireButton"));
    }

    [Theory]
    [InlineData(200, "New hero!")]
    [InlineData(0, "Not enough shards")]
    public void OnlyAHeroWhoCanBeRecruitedIsCalledNew(int shards, string title)
    {
        Own(shards);
        game.Server.On<GetCompactHeroList>(static _ =>
            new ResponseGetCompactHeroListT { HeroList = [new() { Id = Anvil, Level = 1, Rank = 1 }] });
        game.ShowScreen<TeamSelectionUI>();
        game.Press($"Hero{Kite}");
        game.Wait(0.5f);
        Assert.Equal(title, game.Text("Title"));
    }

    [Fact]
    public void ARecruitedHeroIsThePlayersBeforeTheListComes()
    {
        game.Server.On<GetCompactHeroList>(static _ =>
            new ResponseGetCompactHeroListT { HeroList = [new() { Id = Anvil, Level = 1, Rank = 1 }] });
        game.ShowScreen<TeamSelectionUI>();
        game.Press($"Hero{Kite}");
        game.Wait(0.5f);
        game.Server.On<HeroAcquire>(_ =>
        {
            // What he cost is told first.
            Own(0);
            return new ResponseHeroAcquireT { UserHero = new() { Id = Kite, Level = 1, Rank = 1 } };
        });
        game.Server.On<GetCompactHeroList>(static _ => null);
        game.Press("AcquireButton");
        Assert.DoesNotContain("Not enough shards", game.All<Label>("Title").Select(static title => title.Text));
        game.Wait(0.2f);
        Assert.False(game.CanTouch, "A double click would send him away before he has come.");
        game.Wait(3);
        Assert.NotNull(game.All<IconDraggable>($"Hero{Kite}")[0].Entry.Owned);
    }

    [Fact]
    public void WhoLacksGoldForASkillComesToTheShopAndBackToTheChosenHero()
    {
        game.Server.On<MyInfo>(static _ => new ResponseMyInfoT { Level = 20, IsFinished = true });
        game.Server.On<ShopList>(static _ => new net.tamrel.vorsk.schema.shop.ResponseShopListT());
        SingleInstances.Get<Preferences>().Set("Character", (int)Gate);
        game.ShowScreen<CharacterEditUI>();
        game.Press("RightButton");
        game.Press("SkillsTab");
        game.Press("UpgradeButton");
        game.Wait(0.5f);
        game.Press("PurchaseButton");
        game.Answer(0);
        game.Wait(0.5f);
        Assert.Equal((nameof(ShopUI), false), (MainUI.Instance!.CurrentScreen!.Key, game.Sees(nameof(SkillUpgradePopUp))));
        game.Escape();
        game.Wait(0.5f);
        Assert.Equal((Gate, true), (((CharacterEditUI)MainUI.Instance.CurrentScreen).Hero, game.Sees("LevelUpButton")));
    }

    [Fact]
    public void TheCrossTakesBackEachStepUpThatStillCounts()
    {
        var growth = new HeroGrowth(App.Tables, App.Tables.GetHeroMaster(Anvil)!);
        var plan = new LevelPlan(growth, new() { Id = Anvil, Level = 1, Rank = 1 }, [new(1, "", Held: 6, Gain: 1)]);
        plan.Add(1);
        plan.AddAll(1);
        // He has no more of it.
        Assert.False(plan.CanAdd(1));
        plan.Remove(1);
        plan.Add(1);
        List<int> counts = [plan.Count(1)];
        while (!plan.IsEmpty)
        {
            plan.Cancel(1);
            counts.Add(plan.Count(1));
        }
        Assert.Equal([6, 5, 1, 0], counts);
    }

    [Fact]
    public void AHeroEatsInTheOrderOfTheListWhateverWasPressedFirst()
    {
        var growth = new HeroGrowth(App.Tables, App.Tables.GetHeroMaster(Anvil)!);
        var plan = new LevelPlan(growth, new() { Id = Anvil, Level = 1, Rank = 1 },
            [new(1, "", 6, Gain: 2), new(2, "", 6, Gain: 1)]);
        plan.Add(2);
        plan.Add(1);
        Assert.Equal([(1, 1), (2, 1)], plan.Chosen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFedHeroShowsHisNewLevelInWhateverOrderTheAnswersCome(bool newestFirst)
    {
        game.ShowScreen<CharacterEditUI>();
        game.Press("LevelUpButton");
        game.Wait(0.5f);
        game.Press("MaxBtn");
        game.Press("PurchaseButton");
        Assert.Equal("Anvil will eat 10× Harbour feast.\n9,250 experience will be lost: this rank can’t learn that much.",
            game.BoxText);
        game.Server.Holds = true;
        game.Answer(0);
        game.Server.LetGo(newestFirst);
        game.Wait(3);
        Assert.Equal("Level 30", game.Text("LevelText"));
        game.ShowScreen<TeamSelectionUI>();
        Assert.Equal("30", game.All<IconDraggable>($"Hero{Anvil}")[0].Object.Find("Portrait/Level")!.Get<Label>()!.Text);
    }

    /// <summary>He would be shown the price of a step that he has taken.</summary>
    [Fact]
    public void ARecordFromBeforeAStepDoesNotTakeItBack()
    {
        int level = 2;
        game.Server.On<GetHeroDetailMessage>(_ =>
            new ResponseGetHeroDetailT { HeroDetail = new() { Id = Anvil, Level = level-- } });
        game.Server.Holds = true;
        for (int i = 0; i < 2; i++) Heroes.Instance.Refresh(Anvil);
        game.Server.LetGo(newestFirst: true);
        Assert.Equal(2, Heroes.Instance.Find(Anvil)!.Level);
    }

    [Fact]
    public void ALostRankUpIsTriedAgainAndCelebratedOnce()
    {
        game.ShowScreen<CharacterEditUI>();
        int tries = 0;
        game.Server.On<HeroRankUp>(rise => ++tries == 1
            ? null : new ResponseHeroRankUpT { HeroId = rise.Request.HeroId, Rank = 4, Level = 15 });
        game.Press("RankUpButton");
        game.Wait(0.5f);
        Assert.Equal(("200/30", "170/60"), (game.Text("Num"), game.Text("Num", 1)));
        game.Press("PurchaseButton");
        game.Wait(0.5f);
        Assert.Equal((1, false, false), (tries, game.Sees("NewStar"), game.Sees("PurchaseButton")));
        game.Answer(0);
        Assert.Equal((2, true), (tries, game.Sees("NewStar")));
        game.Wait(3);
        Assert.Equal((false, false), (game.Sees("NewStar"), game.Sees("PurchaseButton")));
    }

    [Fact]
    public void ADoubleTapOnImprovePaysOnce()
    {
        game.ShowScreen<CharacterEditUI>();
        game.Press("GearTab");
        game.Press("GearUpgradeButton");
        game.Wait(0.5f);
        game.Server.Holds = true;
        game.Press("PurchaseButton");
        game.Press("PurchaseButton");
        game.Server.LetGo();
        game.Server.Holds = false;
        game.Wait(0.5f);
        Assert.Single(game.Server.Asked.OfType<UpgradeGear>());
        Assert.Equal("Lv 1/20", game.Text("GearLevel"));
    }

    [Theory]
    [InlineData("GearTab", "GearUpgradeButton", "Level 1", "Level 2")]
    [InlineData("SkillsTab", "UpgradeButton", "Level 2", "Level 3")]
    public void WhoGoesOnBeforeTheNewRecordComesIsToldOfTheNextStep(string tab, string button, string before, string after)
    {
        game.Server.On<UpgradeGear>(static _ => Array.Empty<byte>());
        game.Server.On<UpgradeSkill>(static _ => Array.Empty<byte>());
        game.ShowScreen<CharacterEditUI>();
        game.Press(tab);
        game.Press(button);
        game.Wait(0.5f);
        game.Server.Holds = true;
        game.Press("PurchaseButton");
        game.Server.LetGo();
        game.Wait(0.5f);
        game.Press(button);
        game.Wait(0.5f);
        Assert.Equal((before, after), (game.Text("Level"), game.Text("Level", 1)));
    }

    [Fact]
    public void WhatIsMissingIsToldAndNothingIsAsked()
    {
        game.ShowScreen<CharacterEditUI>();
        Own(0);
        game.Press("RankUpButton");
        game.Wait(0.5f);
        game.Press("PurchaseButton");
        game.Wait(0.5f);
        Assert.Empty(game.Server.Asked.OfType<HeroRankUp>());
        Assert.NotNull(game.Box);
    }

    [Fact]
    public void TheOnlyHeroStaysWhicheverWayThePlayerLooks()
    {
        game.Server.On<GetCompactHeroList>(static _ =>
            new ResponseGetCompactHeroListT { HeroList = [new() { Id = Kite, Level = 3, Rank = 1 }] });
        game.ShowScreen<CharacterEditUI>();
        game.Press("RightButton");
        game.Press("LeftButton");
        game.Press("LeftButton");
        Assert.Equal("Kite", game.Text("Name"));
    }

    [Fact]
    public void AHeroWhoHasComeAllTheWayCannotRise()
    {
        game.ShowScreen<CharacterEditUI>();
        var hero = Heroes.Instance.Find(Anvil)!;
        (hero.Level, hero.Rank, hero.Exp) = (60, 6, new HeroGrowth(App.Tables, App.Tables.GetHeroMaster(Anvil)!).MaxExp(6));
        Heroes.Instance.Refresh(Anvil);
        game.Wait();
        Assert.Equal(("Level 60", false, 1),
            (game.Text("LevelText"), game.CanPress("RankUpButton"), game.All<Slider>("LevelSlider")[0].Value));
        Assert.Equal((true, false), (game.Sees("AllStars"), game.Sees("ShardBar")));
        game.Press("LevelUpButton");
        Assert.Contains("can’t learn more", game.BoxText);
    }

    [Fact]
    public void TheNextHeroShowsTheWayThatHeUses()
    {
        game.ShowScreen<CharacterEditUI>();
        game.Press("RightButton");
        game.Wait();
        Heroes.Instance.Find(Gate)!.Skill1!.ModId = 102213;
        game.Press("LeftButton");
        game.Press("SkillsTab");
        game.Press("SkillMod2");
        game.Press("RightButton");
        Assert.True(game.CanPress("LevelUpButton"));
        game.Press("SkillsTab");
        Assert.Equal("Wide", game.Text("ModName"));
    }

    [Fact]
    public void WhoTurnsAHeroDoesNotTapHim()
    {
        AssetBundleManager.Instance.Init(new() { IsFromStreamingAssets = true });
        game.ShowScreen<CharacterEditUI>();
        game.Until(() => Move() == FigureMood.Calm);
        game.Drag("Drag", new(100, 0));
        Assert.Equal(FigureMood.Calm, Move());
        game.Drag("Drag", default);
        Assert.NotEqual(FigureMood.Calm, Move());

        string? Move() => game.Scene.Get<FigureMood>()?.Current;
    }

    [Fact]
    public void APageMayGoWhileItsModelsAreComing()
    {
        game.ShowScreen<TeamSelectionUI>();
        for (int i = 0; i < 4; i++)
        {
            MainUI.Instance!.Open(nameof(CharacterEditUI));
            game.Wait(0.05f * i);
            MainUI.Instance!.Open(nameof(TeamSelectionUI));
        }
        game.Wait(1);
        Assert.Equal(3, game.All<PanelDrop>("LeftPanelDrop").Count + game.All<PanelDrop>("MiddlePanelDrop").Count
            + game.All<PanelDrop>("RightPanelDrop").Count);
    }

    [Fact]
    public void ATeamIsMadeWithThreeTaps()
    {
        game.ShowScreen<TeamSelectionUI>();
        game.Press($"Hero{Kite}");
        game.Press("UseButton");
        game.Press("Tap", 1);
        var change = Assert.Single(game.Server.Asked.OfType<UpdateUserTeam>()).Request;
        Assert.Contains(Kite, new[] { change.HeroId1, change.HeroId2, change.HeroId3 });
    }

    [Fact]
    public void AQuestionCoversTheMenuOfAHeroOnTheStage()
    {
        game.ShowScreen<TeamSelectionUI>();
        game.Press("Tap");
        MessageBox.ShowYesNo("Leave", "Do you?");
        game.Wait(0.5f);
        game.Press("SwapBtn");
        Assert.False(game.Scene.Get<TeamManagementUI>()!.IsSelectionMode);
    }

    [Fact]
    public void WhoMovesTheListLooksForNoPlaceAnyMore()
    {
        game.ShowScreen<TeamSelectionUI>();
        game.Press($"Hero{Kite}");
        game.Press("UseButton");
        var team = game.Scene.Get<TeamManagementUI>()!;
        Assert.True(team.IsSelectionMode);
        game.Drag($"Hero{Kite}", new(0, 150));
        Assert.False(team.IsSelectionMode);
    }

    [Fact]
    public void TheMarkOnACardAsksForShardsAlone()
    {
        App.Player.UpdateMyInfo(new() { Level = 20 });
        Heroes.Instance.RefreshList();
        game.Wait();
        Assert.All(RosterEntry.All(), static card => Assert.True(card.IsReady));
        Own(0);
        Assert.All(RosterEntry.All(), static card => Assert.False(card.IsReady));
    }

    [Fact]
    public void WhoComesBackToTheSkillsBeginsWithTheFirst()
    {
        game.ShowScreen<CharacterEditUI>();
        game.Press("SkillsTab");
        string first = game.Text("SkillName");
        game.Press("Item3");
        Assert.NotEqual(first, game.Text("SkillName"));
        game.Press("GearTab");
        game.Press("SkillsTab");
        Assert.Equal(first, game.Text("SkillName"));
    }

    static void Own(int number) =>
        App.Player.UpdateInventory(new()
        {
            Items = [.. App.Tables.Of<ItemMaster>().Select(item => new InventoryItemT { ItemId = item.Id, Num = number })],
        });
}
