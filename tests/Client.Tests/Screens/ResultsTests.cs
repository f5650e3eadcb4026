using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>What a victory has brought, looked at by somebody without patience.</summary>
public sealed class ResultsTests : IDisposable
{
    const long Anvil = 101, Unknown = 999, Gold = 100002, Nails = 500011;

    readonly PageFixture player = new();
    readonly List<object?> left = [];

    public ResultsTests()
    {
        var root = new SceneObject("App");
        root.Add<EventSystem>();
        root.Add<RoutineManager>();
        EventSystem.Instance!.Subscribe(ConstEvents.PostBattle_ResultsFinish, (_, _, param) => left.Add(param[0]));
        player.Server.Otherwise = new OfflineServer();
        App.Player.UpdateMyInfo(new() { Level = 6 });
        App.UserData.AccountLogin.CurrentLevel = 6;
        Heroes.Instance.UpdateHeroDetail(new() { HeroDetail = new() { Id = Anvil, Level = 1, Rank = 1 } });
        BattleRoomInfoDataManager.Instance.Choose(App.Tables.Of<MissionMaster>()
            .First(static row => row is { Type: MissionTypes.Story, ZoneId: 5 }), NavigateTo.WorldSelect);
    }

    public void Dispose() => player.Dispose();

    void ShowAll(params List<LootT> loot)
    {
        CoreUI.Show<BattleResultsMenuPage>(page => page.Battle = new(
            new() { StarRating = 2, HeroList = [new(Anvil, "", 60, 0, 3), new(Unknown, "", 40, 0, 1)] },
            new(new ResponseEndMissionT { LootList = loot })));
        player.Wait(0.2f);
        player.Press("FastForwardButton");
        player.Wait(0.2f);
    }

    [Fact]
    public void EverythingIsThereAtOnceAndTellsWhatItIs()
    {
        ShowAll(new LootT { ItemId = Gold, Num = 290 }, new LootT { ItemId = Nails, Num = 2 });
        Assert.Contains("+290", player.All<Label>("Value").Select(static label => label.Text));
        // Nobody knows the other hero.
        Assert.Equal("Lv 2", Assert.Single(player.All<Label>("Level")).Text);
        player.Press("ResultLoot");
        Assert.Equal("Tin nails", player.Text("Title",
            player.All<Label>("Title").FindIndex(static label => label.Object.Parent!.Name == "ItemInfoPanel")));
        Interface.Current.Screen = new(1280, 720);
        player.Wait();
        Assert.Equal(player.All<RewardTile>("ResultLoot")[0].Rect.ScreenCentre().X,
            player.All<BattleResultInfo>("ItemInfoPanel")[0].Rect.ScreenCentre().X, 1f);
        player.Escape();
        Assert.False(player.Sees("ItemInfoPanel"));
        Assert.Empty(left);
        player.Press("HomeButton");
        Assert.Equal([NavigateTo.Main], left);
    }

    [Fact]
    public void HeroesWhoRiseTogetherAreHeardOnce()
    {
        long[] team = [Anvil, 201, 401];
        foreach (long hero in team) Heroes.Instance.UpdateHeroDetail(new() { HeroDetail = new() { Id = hero, Level = 1, Rank = 1 } });
        CoreUI.Show<BattleResultsMenuPage>(page => page.Battle = new(
            new() { StarRating = 2, HeroList = [.. team.Select(static hero => new HeroResultData(hero, "", 30, 0, 1))] }, null));
        player.Wait(0.2f);
        player.Press("FastForwardButton");
        player.Wait(0.2f);
        Assert.Equal(["Lv 2", "Lv 2", "Lv 2"], player.All<Label>("Level").Select(static label => label.Text));
        Assert.Single(AudioManager.Instance.Effects, static effect => effect.Source?.Clip?.Name == "SFX_ChampionLevelUp");
    }

    /// <summary>Cards are narrowest in a lying window.</summary>
    [Fact]
    public void SixStarsLieWithinTheirCard()
    {
        Interface.Current.Screen = new(1280, 720);
        long[] team = [Anvil, 201, 401];
        foreach (long hero in team) Heroes.Instance.UpdateHeroDetail(new() { HeroDetail = new() { Id = hero, Level = 60, Rank = 6 } });
        CoreUI.Show<BattleResultsMenuPage>(page => page.Battle = new(
            new() { StarRating = 2, HeroList = [.. team.Select(static hero => new HeroResultData(hero, "", 30, 0, 1))] }, null));
        player.Wait(0.2f);
        var (card, stars) = (player.All<CharacterInfoPanelUI>("BattleHeroCard")[0].Rect, player.All<RankStars>("RarityContainer")[0].Rect);
        Assert.InRange(card.FromScreen(stars.ToScreen(new(stars.Rect.MaxX, 0))).X, 0, card.Rect.MaxX);
    }

    /// <summary>They stand where skills were pressed a moment ago.</summary>
    [Fact]
    public void TapsThatWereMeantForTheBattleDontGiveItUp()
    {
        CoreUI.Show("SPContPage");
        player.Wait();
        player.Press("ReturnHomeButton");
        Assert.True(player.Sees("ReturnHomeButton"));
        player.Wait(1);
        player.Press("ReturnHomeButton");
        Assert.False(player.Sees("ReturnHomeButton"));
    }

    [Fact]
    public void ThePlusRestsAtItsOwnSizeOnceThereAreEnoughDiamonds()
    {
        CoreUI.Show("SPContPage");
        var plus = player.All<Button>("MoreGems")[0].Object.Parent!.Transform;
        player.Until(() => plus.LocalScale.X > 1.1f);
        App.Player.UpdateMyInfo(new() { Gem = 20 });
        player.Wait();
        Assert.Equal(1, plus.LocalScale.X);
    }

    [Fact]
    public void WithoutLootThereIsNoRowForItAndANewLevelIsTold()
    {
        ClientFixture.ConnectServer();
        App.UserData.AccountLogin.CurrentLevel = 5;
        ShowAll();
        Assert.Equal((false, true), (player.Sees("RewardsPanel"), player.Sees("PlayerLevelUp")));
        player.Escape();
        Assert.False(player.Sees("PlayerLevelUp"));
    }

    /// <summary>What leads away from the results lies below it.</summary>
    [Fact]
    public void ASlowDoubleClickOnTheNewsOfALevelDoesNoMore()
    {
        ClientFixture.ConnectServer();
        App.UserData.AccountLogin.CurrentLevel = 5;
        ShowAll();
        player.Press("GreatButton");
        player.Wait(0.2f);
        player.Press("HomeButton");
        Assert.Empty(left);
        player.Wait(0.2f);
        player.Press("HomeButton");
        Assert.Equal([NavigateTo.Main], left);
    }
}
