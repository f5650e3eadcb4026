using System.Collections.Concurrent;
using Tamrel.Network;

namespace Vorsk.Server.Tests;

/// <summary>
/// Three players go from home into a party, beat a villain and come back, each in a client of his own. One of them keeps putting
/// his window away, and one loses his connection.
/// </summary>
[Collection("Battles")]
public sealed class WholeWayTests
{
    const long Gold = 510;

    readonly CommonTime time = new();
    readonly TaskCompletionSource<string> code = new();
    readonly TaskCompletionSource<long> host = new(), friend = new();

    /// <summary>Gold and energy of each player before the battle.</summary>
    readonly ConcurrentDictionary<long, (long, long)> owned = [];

    [Fact]
    public async Task One_gathers_a_party_one_types_its_code_and_one_is_called()
    {
        await using var server = await GameServer.StartAsync(new()
        {
            DataFolder = Directory.CreateTempSubdirectory("vorsk-").FullName,
            ContentFolder = ContentFolder.Roots[^1],
            Version = BuildInfo.Current.Version,
            Developer = true,
            Clock = time,
        });
        await Task.WhenAll(Client.Run(server, time, Gather), Client.Run(server, time, TypeCode),
            Client.Run(server, time, FollowCall));
    }

    void Gather(Client client)
    {
        var player = new Visitor(client, "Ann", 101);
        host.SetResult(player.Id);
        player.Until(() => friend.Task.IsCompleted, "a friend");
        player.Ask(new SendFriendRequest(friend.Task.Result));
        player.Press("HomeUI/ShowDown");
        player.Press("ShowDown/Play");
        player.Until(() => player.Scene.Get<ShowDownVillainSelectIconButton>() is not null, "villains");
        ((ShowDownVillainSelectionUI)MainUI.Instance!.CurrentScreen!).OnModeButtonClicked((int)ShowDownMode.Multiplayer);
        player.Press("ShowDownVillainSelectionUI/NextButton");
        player.Press("LeftInvitePanel/Plus");
        player.Press("InviteFriendUI/InviteFriendPanel");
        player.Press("InviteFriendUI/InviteButton");
        code.SetResult(PartyManager.Instance.ClientPartyInfo!.PartyId);
        Start(player, 101, "ShowDownBattlePrepUI/BattleButton");
        Assert.True(player.Fight().IsEverybodyOnAuto);
        ExpectReward(player, paid: 10);
        player.Press("BattleResultsMenuPage/RetryButton");
        player.Press("ShowDownVillainSelectionUI/NextButton");
        player.Until(() => PartyManager.Instance.ClientPartyInfo is { IsStarted: false }, "another party");
        Assert.Empty(client.Game.Errors);
    }

    void TypeCode(Client client)
    {
        var player = new Visitor(client, "Bob", 301);
        player.Until(() => code.Task.IsCompleted, "a code");
        player.Press("JoinGame/Button");
        player.Type("JoinGamePopUp/SearchText", code.Task.Result.ToLowerInvariant());
        player.Press("JoinGamePopUp/JoinButton");
        Start(player, 301, "ShowDownBattlePrepUI/ReadyButton");
        player.Fight(dozes: true);
        ExpectReward(player, paid: 0);
        player.Press("BattleResultsMenuPage/HomeButton");
        player.Until(() => MainUI.Instance?.CurrentScreen is HomeUI, "home");
        Assert.Empty(client.Game.Errors);
    }

    void FollowCall(Client client)
    {
        var player = new Visitor(client, "Cat", 401);
        player.Until(() => host.Task.IsCompleted, "somebody to ask");
        player.Ask(new SendFriendRequest(host.Task.Result));
        friend.SetResult(player.Id);
        Start(player, 401, "ShowDownBattlePrepUI/ReadyButton");
        player.FightUntilLineBreaks(step: 300);
        ExpectReward(player, paid: 0);
        Assert.Empty(client.Game.Errors);
    }

    void Start(Visitor player, uint hero, string button)
    {
        player.Bring(hero);
        owned[player.Id] = (App.Player.Gold, App.Player.Energy);
        player.Press(button);
    }

    /// <summary>It comes when the server's battle is over.</summary>
    /// <param name="paid">The host alone pays energy.</param>
    void ExpectReward(Visitor player, int paid)
    {
        var (gold, energy) = owned[player.Id];
        player.Until(() =>
        {
            player.Ask(new MyInfo(), App.UserData.UpdateMyInfo);
            return App.Player.Gold != gold;
        }, "the reward");
        Assert.Equal((gold + Gold, energy - paid), (App.Player.Gold, App.Player.Energy));
    }
}
