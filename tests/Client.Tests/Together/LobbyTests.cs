using net.tamrel.vorsk.schema.socket;
using PartyAddress = net.tamrel.vorsk.schema.party.ResponseCreatePartyT;

namespace Vorsk.Client.Tests;

/// <summary>A party seen by one of its members, while the test plays the server and the others.</summary>
public sealed class LobbyTests : IDisposable
{
    const string Me = "7";
    readonly TogetherFixture game = new();
    readonly SocketServer socket = new();

    public LobbyTests() => game.Server.On<CreatePartyMessage>(_ => new PartyAddress { PartyServer = socket.Address });

    public void Dispose()
    {
        PartyManager.Instance.LeaveParty();
        game.Dispose();
        socket.Dispose();
    }

    PageFixture Home => game.Home;

    static PlayerInfoT Player(string id, uint hero, bool isReady = false) =>
        new()
        {
            PlayerId = id,
            PlayerName = $"Player {id}",
            HeroId = hero,
            IsReady = isReady,
            HeroInfo = new() { HeroId = hero, HeroLevel = 5, HeroRank = 2 },
        };

    static PartyInfoT Party(string host) =>
        new() { PartyId = "K7", MissionId = $"{TogetherFixture.Rows.First().Id}", HostId = host };

    int Asked(Command command) => socket.Heard.Count(message => message.Command == command);

    void SetReady(string id, bool isReady, uint hero = 201, string host = Me) =>
        socket.TellParty(Command.PARTY_READY,
            new ResponseReadyPartyT { PartyId = "K7", PartyInfo = Party(host), PlayerInfo = Player(id, hero, isReady) });

    /// <summary>The player wants a party of his own.</summary>
    void AskForParty()
    {
        game.OpenVillains().OnModeButtonClicked((int)ShowDownMode.Multiplayer);
        Home.Press("NextButton");
        game.Until(() => Asked(Command.PARTY_CREATE) == 1);
    }

    void TellOfOwnParty()
    {
        socket.TellParty(Command.PARTY_CREATE,
            new ResponseCreatePartyT { PartyId = "K7", PartyInfo = Party(Me), Players = [Player(Me, 101)] });
        game.Until(() => Home.Sees("RightInvitePanel"));
    }

    /// <summary>The player gathers a party, and two guests come.</summary>
    void Host()
    {
        AskForParty();
        TellOfOwnParty();
        foreach (var guest in new[] { Player("8", 201), Player("9", 301) })
            socket.TellParty(Command.PARTY_NEW_JOIN, new ResponseNewJoinPartyT { PartyId = "K7", PlayerInfo = guest });
        game.Until(() => MainUI.Instance!.CurrentScreen is { IsArriving: false } && !Home.Sees("RightInvitePanel"));
    }

    /// <summary>The player wants to follow somebody into his party.</summary>
    void Follow()
    {
        game.OpenVillains();
        ShowDownBattlePrepUI.Open(ShowDownBattleInfo.Joining("K7", socket.Address));
        game.Until(() => Asked(Command.PARTY_JOIN) == 1);
    }

    void Join(uint hostsHero = 201)
    {
        Follow();
        socket.TellParty(Command.PARTY_JOIN, new ResponseJoinPartyT
        {
            PartyId = "K7",
            PartyInfo = Party("8"),
            Players = [Player("8", hostsHero), Player(Me, 101)],
        });
        game.Until(() => MainUI.Instance!.CurrentScreen is ShowDownBattlePrepUI { IsArriving: false }
            && Home.CanPress("ReadyButton"));
    }

    /// <summary>His hero is known before there is a party, and before the server tells of the hero for it.</summary>
    [Fact]
    public void WhoGathersAPartySeesHisPowerAtOnceAndNoEmptyCode()
    {
        AskForParty();
        string power = Home.Text("TeamPower");
        Assert.Matches(">[1-9]", power);
        Assert.False(Home.Sees("Code"));
        game.Server.Holds = true;
        TellOfOwnParty();
        Assert.Equal((power, "K7"), (Home.Text("TeamPower"), Home.Text("RoomID")));
    }

    [Fact]
    public void WhoFollowsSomebodyReadsOfNoPowersBeforeHeKnowsTheVillain()
    {
        Follow();
        Assert.False(Home.Sees("TeamPower"));
    }

    [Fact]
    public void TheHostCanStartOnceBothGuestsAreReady()
    {
        Host();
        Assert.Equal(("K7", false, false), (Home.Text("RoomID"), Home.Sees("LeftInvitePanel"), Home.CanPress("BattleButton")));
        SetReady("8", true);
        SetReady("9", true, 301);
        game.Until(() => Home.CanPress("BattleButton"));
        for (int i = 0; i < 10; i++) Home.Press("BattleButton");
        game.Until(() => Asked(Command.PARTY_START) > 0);
        // The others would wait for him in the battle.
        Home.Escape();
        Assert.Null(Home.Box);
        socket.Refuse(Command.PARTY_START, ResponseCode.PARTY_NOT_READY);
        game.Until(() => Home.Box is not null);
        Home.Answer(0);
        Home.Press("BattleButton");
        game.Until(() => Asked(Command.PARTY_START) == 2);
        socket.TellParty(Command.PARTY_START,
            new ResponseStartPartyT { PartyId = "K7", MatchId = "match", RelayServer = "127.0.0.1:1", PartyInfo = Party(Me) });
        game.Until(() => game.Battles.Count > 0);
        Assert.Equal([8501u, BattleSimulation.Mode.Showdown_Multi], game.Battles[0]);
        Assert.Equal(("match", "127.0.0.1:1"),
            (BattleRoomInfoDataManager.Instance.Data.MatchID, NetworkManager.Instance.RelayServerURL));
        // The battle has a line of its own, and its box would stand over it.
        socket.CloseAll();
        game.Until(static () => !PartyManager.Instance.HasValidOpenConnection);
        Home.Wait(0.5f);
        Assert.Null(Home.Box);
    }

    /// <summary>As from the places where things for a hero's gear are found.</summary>
    [Fact]
    public void WhoGathersAPartyAgainstAnotherVillainComesBackToHisOwnTeam()
    {
        game.OpenVillains();
        Home.Press("NextButton");
        game.Until(static () => MainUI.Instance!.CurrentScreen is ShowDownBattlePrepUI { IsArriving: false });
        CoreUI.Show<ShowDownVillainSelectionUI>();
        game.Until(() => MainUI.Instance!.CurrentScreen is ShowDownVillainSelectionUI { IsArriving: false }
            && Home.Sees("VillainButton"));
        ((ShowDownVillainSelectionUI)MainUI.Instance!.CurrentScreen!).OnModeButtonClicked((int)ShowDownMode.Multiplayer);
        Home.Press("VillainButton", 1);
        Home.Press("NextButton");
        game.Until(() => Asked(Command.PARTY_CREATE) == 1);
        for (int i = 0; i < 2; i++)
        {
            MainUI.Instance!.GoBack();
            Home.Wait(1);
        }
        Home.Press("BattleButton");
        game.AssertFightsAlone();
    }

    [Fact]
    public void TheHostSendsAGuestAwayByAPressOnHisPlace()
    {
        Host();
        PressHero("MiddlePanelDrop");
        Assert.Null(Home.Box);
        PressHero("RightPanelDrop");
        Assert.StartsWith("Player 9 leaves", Home.BoxText, StringComparison.Ordinal);
        Home.Answer(1);
        PressHero("RightPanelDrop");
        Home.Answer(0);
        game.Until(() => Asked(Command.PARTY_KICK) > 0);
        Assert.Equal(1, Asked(Command.PARTY_KICK));
        socket.TellParty(Command.PARTY_KICK, new ResponseKickPartyT { PartyId = "K7", PlayerId = "9", PartyInfo = Party(Me) });
        game.Until(() => Home.Sees("RightInvitePanel") || Home.Sees("LeftInvitePanel"));
    }

    [Fact]
    public void TheOwnHerosCardIsLitInWhateverOrderTheCardsStand()
    {
        Host();
        var orders = Home.All<DropDown>("RankLevelPanel")[0];
        foreach (int order in (int[])[2, 3])
        {
            orders.Choose(order);
            Assert.Equal("Hero101", Assert.Single(Home.All<IconDraggable>("Hero101").Concat(Home.All<IconDraggable>("Hero102")),
                static card => card.Object.Find("Portrait/Chosen")!.ActiveSelf).Name);
        }
    }

    /// <summary>Presses on the hero who stands in a place.</summary>
    void PressHero(string place) => Home.Press("Tap", Home.All<Button>("Tap").FindIndex(tap => tap.Object.Parent!.Name == place));

    [Fact]
    public void AGuestSendsNobodyAway()
    {
        Join();
        PressHero("LeftPanelDrop");
        Assert.Null(Home.Box);
    }

    [Fact]
    public void WhoIsReadyStaysUntilHeTakesItBack()
    {
        Join();
        for (int i = 0; i < 10; i++) Home.Press("ReadyButton");
        game.Until(() => Asked(Command.PARTY_READY) > 0);
        SetReady(Me, true, 101, "8");
        game.Until(() => Home.CanPress("ReadyButton"));
        Assert.Equal(1, Asked(Command.PARTY_READY));
        AudioManager.Instance.ClearAllEffectSource();
        Home.Escape();
        // It would sound as if he had left.
        Assert.DoesNotContain(AudioManager.Instance.Effects, static effect => effect.Source?.Clip is not null);
        Home.Press("More");
        Assert.Null(Home.Box);
        Home.Press("ReadyButton");
        game.Until(() => Asked(Command.PARTY_READY) == 2);
        SetReady(Me, false, 101, "8");
        game.Until(() => Home.CanPress("ReadyButton"));
        Home.Escape();
        Assert.NotNull(Home.Box);
        Home.Answer(0);
        game.Until(() => MainUI.Instance!.CurrentScreen is ShowDownVillainSelectionUI or HomeUI);
        Home.Wait(0.5f);
        Assert.Null(Home.Box);
        Assert.Null(PartyManager.Instance.ClientPartyInfo);
    }

    [Fact]
    public void WhoWantsToTheShopIsAskedWhetherHeLeavesHisParty()
    {
        game.Server.On<ShopList>(static _ => new net.tamrel.vorsk.schema.shop.ResponseShopListT());
        Host();
        game.Until(() => PartyManager.Instance.ClientPartyInfo?.GetPartyCount() == 3 && Home.CanPress("More"));
        Home.Press("More");
        Home.Answer(1);
        Assert.Equal((nameof(ShowDownBattlePrepUI), 3),
            (MainUI.Instance!.CurrentScreen!.Key, PartyManager.Instance.ClientPartyInfo!.GetPartyCount()));
        Home.Press("More");
        Home.Answer(0);
        Home.Wait(0.5f);
        Assert.Equal((nameof(ShopUI), null), (MainUI.Instance.CurrentScreen!.Key, PartyManager.Instance.ClientPartyInfo));
    }

    [Fact]
    public void TwoWithTheSameHeroAreTold()
    {
        Join(hostsHero: 101);
        Home.Press("ReadyButton");
        Assert.Contains("only once", Home.BoxText);
        Home.Answer(0);
        Home.All<IconDraggable>("Hero102").Single().OnPress();
        game.Until(() => Asked(Command.PARTY_CHANGE_HERO) == 1);
        socket.TellParty(Command.PARTY_CHANGE_HERO,
            new ResponseChangeHeroPartyT { PartyId = "K7", PartyInfo = Party("8"), PlayerInfo = Player(Me, 102) });
        game.Until(() => PartyManager.Instance.ClientPartyInfo!.GetHeroIdCount(102) == 1 && Home.CanPress("ReadyButton"));
        Home.Press("ReadyButton");
        game.Until(() => Asked(Command.PARTY_READY) == 1);
    }

    [Theory]
    [InlineData("host", "The party has broken up.")]
    [InlineData("line", "The connection to the party is lost.")]
    [InlineData("kick", "The host has sent you away.")]
    [InlineData("refused", "You could not join. The party is full.")]
    [InlineData("unknown", "You could not join. Your log-in has run out.")]
    public void APartyThatIsOverIsToldOnceAndLeadsHome(string end, string told)
    {
        Join();
        Home.Press("ReadyButton");
        if (end == "host") socket.TellParty(Command.PARTY_LEAVE,
            new ResponseLeavePartyT { PartyId = "K7", PlayerId = "8", PartyInfo = Party(Me) });
        if (end == "kick") socket.TellParty(Command.PARTY_KICK,
            new ResponseKickPartyT { PartyId = "K7", PlayerId = Me, PartyInfo = Party("8") });
        if (end == "refused") socket.Refuse(Command.PARTY_JOIN, ResponseCode.PARTY_FULL);
        if (end == "unknown") socket.Refuse(Command.AUTH_REGISTER, ResponseCode.AUTH_FAILED);
        if (end == "line") socket.CloseAll();
        game.Until(() => Home.Box is not null);
        Assert.StartsWith(told, Home.BoxText, StringComparison.Ordinal);
        Home.Answer(0);
        game.Until(() => MainUI.Instance!.CurrentScreen is HomeUI { IsArriving: false });
        Assert.Null(Home.Box);
    }

    [Fact]
    public void WhoDoesNotWantToDownloadWhatTheBattleNeedsLeavesTheParty()
    {
        Join();
        var content = new AssetBundleSummary();
        content.HashTables.Add("missiondata_8501", new("missiondata_8501") { Size = 1000 });
        AssetBundleManager.Instance.Init(content);
        socket.TellParty(Command.PARTY_START,
            new ResponseStartPartyT { PartyId = "K7", MatchId = "match", RelayServer = "127.0.0.1:1", PartyInfo = Party("8") });
        game.Until(() => Home.Box is not null);
        Home.Answer(1);
        game.Until(() => Home.Box is not null);
        Assert.StartsWith("The battle could not begin. You need the download", Home.BoxText, StringComparison.Ordinal);
        Home.Answer(0);
        game.Until(() => MainUI.Instance!.CurrentScreen is HomeUI { IsArriving: false });
        Assert.Null(PartyManager.Instance.ClientPartyInfo);
        Assert.Empty(game.Battles);
    }

    [Fact]
    public void OfTwoCallsAtOnceTheFirstIsAskedAboutAndLeadsIntoTheParty()
    {
        game.OpenVillains();
        var calls = Invitations.Instance;
        calls.Take(new("K7", socket.Address, Me, "Kim"));
        calls.Take(new("K8", socket.Address, Me, "Bo"));
        game.Until(() => Home.Box is not null);
        Assert.StartsWith("Kim wants you", Home.BoxText, StringComparison.Ordinal);
        calls.Take(new("K9", socket.Address, Me, "Al"));
        Home.Answer(0);
        game.Until(() => Asked(Command.PARTY_JOIN) == 1);
        Assert.Null(Home.Box);
        Assert.Equal([nameof(HomeUI)], MainUI.Instance!.BackList);
    }

    /// <summary>The game asks for something to offer when the gift's page goes, and hears of it later.</summary>
    [Fact]
    public void WhoFollowsAFriendFromHisDailyGiftIsOfferedNothingThere()
    {
        SingleInstances.Set<IStore>(new TestStore());
        game.Server.On<GetLoginBonus>(static _ => new net.tamrel.vorsk.schema.dailybonus.ResponseGetLoginBonusT
        {
            LoginBonusList = [new() { Id = 1, IsAbleToClaimNext = true, RewardList = [] }],
        });
        game.Server.On<ShopList>(static _ =>
            new net.tamrel.vorsk.schema.shop.ResponseShopListT { ShopItemList = [new() { ShopId = 309056, IsBuy = true }] });
        game.OpenVillains();
        CoreUI.Show<WeeklyLoginBonusUI>();
        Invitations.Instance.Take(new("K7", socket.Address, Me, "Kim"));
        game.Until(() => Home.Box is not null);
        game.Server.Holds = true;
        Home.Answer(0);
        Assert.Single(game.Server.Asked.OfType<ShopList>());
        game.Server.Holds = false;
        game.Server.LetGo();
        game.Until(() => Asked(Command.PARTY_JOIN) == 1);
        Assert.False(Home.Sees("BuyButton"));
    }

    [Fact]
    public void TheNextFriendWhoCallsIsAskedAboutNextAndNobodyTwice()
    {
        PartyInviteInfo kim = new("K7", socket.Address, Me, "Kim"), bo = new("K8", socket.Address, Me, "Bo");
        game.OpenVillains();
        var calls = Invitations.Instance;
        calls.Take(kim);
        Home.Wait(0.5f);
        Assert.StartsWith("Kim wants you", Home.BoxText, StringComparison.Ordinal);
        calls.Take(kim);
        calls.Take(bo);
        Home.Answer(1);
        Assert.StartsWith("Bo wants you", Home.BoxText, StringComparison.Ordinal);
        Home.Answer(1);
        Assert.Null(Home.Box);
    }

    [Fact]
    public void AGuestWhoLeavesMakesRoomForAnother()
    {
        Host();
        var news = Party(Me);
        news.IsAbleToStart = true;
        socket.TellParty(Command.PARTY_LEAVE, new ResponseLeavePartyT { PartyId = "K7", PlayerId = "8", PartyInfo = news });
        game.Until(() => Home.Sees("LeftInvitePanel"));
        Assert.True(PartyManager.Instance.ClientPartyInfo is { IsJoined: true, IsAbleToStart: true });
        socket.TellParty(Command.PARTY_NEW_JOIN, new ResponseNewJoinPartyT { PartyId = "K7", PlayerInfo = Player("10", 401) });
        game.Until(() => !Home.Sees("LeftInvitePanel"));
        // Until the server says something else.
        Assert.False(PartyManager.Instance.ClientPartyInfo.IsAbleToStart);
        Assert.False(Home.Sees("RightInvitePanel"));
    }

    [Fact]
    public void NewsThatLackSomethingChangeNothing()
    {
        Host();
        var party = PartyManager.Instance.ClientPartyInfo!;
        socket.TellParty(Command.PARTY_CREATE, new ResponseCreatePartyT { PartyId = "X" });
        socket.TellParty(Command.PARTY_JOIN, new ResponseJoinPartyT { PartyId = "X", PartyInfo = new() { MissionId = "12a" } });
        socket.TellParty(Command.PARTY_NEW_JOIN, new ResponseNewJoinPartyT { PartyId = "other", PlayerInfo = Player("12", 101) });
        socket.TellParty(Command.PARTY_READY,
            new ResponseReadyPartyT { PartyId = "K7", PartyInfo = Party(Me), PlayerInfo = Player("12", 101, isReady: true) });
        socket.TellParty(Command.PARTY_LEAVE, new ResponseLeavePartyT { PartyId = "K7", PlayerId = "8" });
        socket.TellParty(Command.PARTY_CHANGE_HERO,
            new ResponseChangeHeroPartyT { PartyId = "K7", PartyInfo = Party(Me), PlayerInfo = new() { PlayerId = "8" } });
        SetReady("9", true, 301);
        game.Until(() => party.GetPlayer("9")!.IsReady);
        Assert.Same(party, PartyManager.Instance.ClientPartyInfo);
        Assert.Equal([(Me, 101u, false), ("8", 201u, false), ("9", 301u, true)],
            party.Players.Select(player => (player.PlayerId, player.HeroId, player.IsReady)));
    }

    /// <summary>"No" changes nothing, and the next friend who calls is heard.</summary>
    [Fact]
    public void WhoIsCalledIntoAPartyDecides()
    {
        game.OpenVillains();
        GoOnline();
        Call("first");
        Home.Answer(1);
        Home.Wait(0.5f);
        Assert.IsType<ShowDownVillainSelectionUI>(MainUI.Instance!.CurrentScreen);
        MainUI.Instance.Object.Find("PlayerLevelUpFX")!.ActiveSelf = true;
        Call("second");
        Home.Answer(0);
        game.Until(() => Asked(Command.PARTY_JOIN) == 1);
        Assert.False(Home.Sees("PlayerLevelUpFX"));

        void Call(string party)
        {
            socket.Send(Command.PARTY_INVITE,
                new ResponseInvitePartyT { PartyId = party, PartyHost = socket.Address, PlayerId = Me, Message = "Kim" });
            game.Until(() => Home.Box is not null);
        }
    }

    /// <summary>Tries as often as it takes. A busy machine needs longer than the game waits, whose time stands still here.</summary>
    void GoOnline()
    {
        NetworkManager.Instance.ConnectorWebsocketIP = socket.Address;
        Home.Until(static () =>
        {
            ConnectorManager.Instance.ConnectAndRegister();
            return ConnectorManager.Instance.IsReady;
        }, seconds: 0);
    }

    /// <summary>As to friends who have opened a party of their own. That no place is left, the player sees.</summary>
    [Fact]
    public void CallsThatDoNotArriveAreToldOfOnce()
    {
        Host();
        GoOnline();
        int heard = 0;
        ConnectorManager.Instance.OnConnectorError += _ => heard++;
        socket.Refuse(Command.PARTY_INVITE, ResponseCode.PARTY_FULL);
        game.Until(() => heard == 1);
        Assert.Null(Home.Box);
        for (int i = 0; i < 2; i++) socket.Refuse(Command.PARTY_INVITE, ResponseCode.USER_IN_PARTY);
        game.Until(() => heard == 3 && Home.Box is not null);
        Assert.StartsWith("An invitation did not arrive.", Home.BoxText, StringComparison.Ordinal);
        Home.Answer(0);
        Assert.Null(Home.Box);
    }

    [Fact]
    public void WhoHasComeIsNotCalledAgain()
    {
        Host();
        GoOnline();
        HaveFriends((8, "Bo", true), (12, "Cy", true));
        ((ShowDownBattlePrepUI)MainUI.Instance!.CurrentScreen!).OnInviteFriendClick();
        Home.Wait(0.5f);
        for (int i = 0; i < 2; i++) Home.Press("InviteFriendPanel", i);
        Home.Press("InviteButton");
        game.Until(() => Asked(Command.PARTY_INVITE) > 0);
        Home.Wait(0.5f);
        Assert.Equal(1, Asked(Command.PARTY_INVITE));
    }

    void HaveFriends(params (int Id, string Name, bool IsOnline)[] friends) =>
        game.Server.On<GetFriendList>(_ => new net.tamrel.vorsk.schema.ResponseFriendListT
        {
            Friends = [.. friends.Select(static friend => new net.tamrel.vorsk.schema.FriendStatusT
            {
                UserSummary = new() { UserId = friend.Id, DisplayName = friend.Name, IsOnline = friend.IsOnline },
            })],
        });

    [Fact]
    public void FriendsWhoAreOnlineCanBeCalled()
    {
        HaveFriends((0, "Bo", false), (1, "Cy", true), (2, "Al", true));
        IReadOnlyList<InviteEntry> called = [];
        CoreUI.Show<InviteFriendUI>(page => page.Invited = friends => called = friends);
        Home.Wait(0.5f);
        Assert.Equal(["Al", "Cy", "Bo"], Home.All<Label>("PlayerName").Select(static name => name.Text));
        Assert.False(Home.CanPress("InviteButton"));
        for (int i = 0; i < 3; i++) Home.Press("InviteFriendPanel", i);
        Home.Press("InviteButton");
        Assert.Equal([2L, 1], called.Select(static friend => friend.UserID));
    }
}
