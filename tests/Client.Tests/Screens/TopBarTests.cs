using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class TopBarTests
{
    [Fact]
    public void AnAnswerFromBeforeAPurchaseDoesntGiveTheDiamondsBack()
    {
        using var player = new PageFixture();
        Queue<long> diamonds = new([20, 20, 5]);
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(_ => new ResponseMyInfoT { Level = 5, Gem = diamonds.Dequeue() });
        player.ShowScreen<HomeUI>();
        player.Server.Holds = true;
        player.Scene.Get<TopBarUI>()!.UpdateInfo();
        NetworkManager.Instance.DiffResponse(new() { Item = [new() { ItemId = 100001, Number = 5 }] });
        player.Server.Holds = false;
        player.Server.LetGo();
        Assert.Equal(5, App.Player.Gem);
        Assert.Empty(diamonds);
    }

    /// <summary>The first new name is free, so its answer tells of nothing that the player owns.</summary>
    [Fact]
    public void AnAnswerFromBeforeANewNameDoesntBringTheOldOneBack()
    {
        using var player = new PageFixture();
        Queue<string> names = new(["Guest", "Guest", "Kim"]);
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(_ => new ResponseMyInfoT { Name = names.Dequeue(), FreeChangeName = names.Count > 0 });
        player.ShowScreen<HomeUI>();
        player.Server.Holds = true;
        player.Scene.Get<TopBarUI>()!.UpdateInfo();
        player.Server.Holds = false;
        CoreUI.Show<ChangeNamePopUp>();
        player.Wait(0.3f);
        player.All<TextField>("ChangeNameInputField")[0].Text = "Kim";
        player.Press("Change");
        player.Server.LetGo();
        Assert.Equal(("Kim", false), (App.UserData.AccountLogin.DisplayName, App.Player.NameChange));
        Assert.Empty(names);
    }

    [Fact]
    public void WhatComesAndWhatIsPaidIsHeard()
    {
        using var player = new PageFixture();
        Queue<(long Gold, long Gem)> purses = new([(0, 0), (90, 20), (90, 5)]);
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(_ =>
        {
            var (gold, gem) = purses.Dequeue();
            return new ResponseMyInfoT { Level = 5, Gold = gold, Gem = gem };
        });
        player.ShowScreen<HomeUI>();
        Assert.Empty(Heard());
        player.Scene.Get<TopBarUI>()!.UpdateInfo();
        Assert.Equal(["SFX_OneCoinFlyToUI", "SFX_OneGemFlyToUI"], Heard());
        player.Scene.Get<TopBarUI>()!.UpdateInfo();
        Assert.Equal("SFX_PayWithGems", Heard()[^1]);

        static List<string?> Heard() => [.. AudioManager.Instance.Effects.Select(effect => effect.Source?.Clip?.Name)];
    }

    /// <summary>The game's own clock stands still with the machine, and the network may come back later.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(-8)]
    public void EnergyIsAskedForAtOnceAfterASleepOrWhenTheClockIsSetBack(int hours)
    {
        using var player = new PageFixture();
        var clock = new ManualClock();
        ServerClock.Instance.Source = clock;
        Queue<int> energy = new([3, 60]);
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(_ => new ResponseMyInfoT { Level = 5, Energy = energy.Dequeue(), EnergyCap = 60 });
        player.ShowScreen<HomeUI>();
        player.Server.On<GetServerTime>(static _ => null);
        clock.Advance(hours * 60 * 60);
        player.Wait(2);
        Assert.Equal(60, App.Player.Energy);
        Assert.Null(player.Box);
    }

    [Fact]
    public void ALongNameLeavesRoomForTheTimeBelowIt()
    {
        using var player = new PageFixture();
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(static _ =>
            new ResponseMyInfoT { Name = "一二三四五六七八九十一二三四五六", Level = 5, EnergyCap = 60 });
        player.ShowScreen<HomeUI>();
        var (name, time) = (player.All<Label>("Name")[0], player.All<InterfaceComponent>("NextEnergy")[0]);
        Assert.InRange(name.TextSize.Height + time.Rect.Height, 0, name.Rect.ParentRect!.Height);
    }

    [Fact]
    public void ANameThatTheServerTellsIsShownAtOnce()
    {
        using var player = new PageFixture();
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(static _ => new ResponseMyInfoT { Name = "Saltmarsh", Level = 5 });
        player.ShowScreen<HomeUI>();
        Assert.Contains("Saltmarsh", player.All<Label>("Name").Select(static label => label.Text));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheWayBackIsHeardOnceAlsoWithTheKey(bool byKey)
    {
        using var player = new PageFixture();
        player.Server.Otherwise = new OfflineServer();
        CoreUI.ShowPage<MainUI>().Open(nameof(HomeUI), nameof(DailyMissionUI));
        player.Wait(0.5f);
        AudioManager.Instance.ClearAllEffectSource();
        if (byKey) player.Escape();
        else player.Press("BackButton");
        Assert.IsType<HomeUI>(MainUI.Instance!.CurrentScreen);
        Assert.Equal(["back"], AudioManager.Instance.Effects.Select(static effect => effect.Source?.Clip?.Name));
    }

    /// <summary>As after a battle, when home begins at the next mission.</summary>
    [Fact]
    public void TheLevelIsNeverSeenInPlaceOfTheArrowBack()
    {
        using var player = new PageFixture();
        player.Server.Otherwise = new OfflineServer();
        CoreUI.ShowPage<MainUI>().Open(nameof(HomeUI), nameof(WorldSelectUI));
        Assert.Equal((false, true), (player.Sees("Level"), player.Sees("BackButton")));
    }
}
