namespace Vorsk.Together.Tests;

/// <summary>
/// Three players go from home into a party, beat a villain and come back, each in a client of his own. One of them keeps putting
/// his window away, and one loses his connection.
/// </summary>
public sealed class WholeWayTests
{
    readonly CommonTime time = new();
    readonly TaskCompletionSource<string> code = new();
    readonly TaskCompletionSource<long> host = new(), friend = new();

    [Fact]
    public async Task OneGathersAPartyOneTypesItsCodeAndOneIsCalled()
    {
        await using var common = await CommonServer.Start(time);
        var server = common.Server;
        await Task.WhenAll(Client.Run(server, time, Gather), Client.Run(server, time, TypeCode),
            Client.Run(server, time, FollowCall));
    }

    void Gather(Client client)
    {
        var player = new Visitor(client, "Ann", 101);
        host.SetResult(player.Id);
        player.Until(() => friend.Task.IsCompleted, "a friend");
        player.Ask(new SendFriendRequest(friend.Task.Result));
        string party = player.GatherParty();
        player.Press("LeftInvitePanel/Plus");
        player.Press("InviteFriendUI/InviteFriendPanel");
        player.Press("InviteFriendUI/InviteButton");
        code.SetResult(party);
        player.Start(101, isHost: true);
        Assert.True(player.Fight().IsEverybodyOnAuto);
        var nextStart = new UserData();
        nextStart.LoadFromLocal();
        Assert.True(nextStart.AccountLogin.EnableAutoPlay);
        player.ExpectReward(paid: 10);
        player.Press("BattleResultsMenuPage/RetryButton");
        player.Press("ShowDownVillainSelectionUI/NextButton");
        player.Until(() => PartyManager.Instance.ClientPartyInfo is { IsStarted: false }, "another party");
        Assert.Empty(client.Game.Errors);
    }

    void TypeCode(Client client)
    {
        var player = new Visitor(client, "Bob", 301);
        player.Until(() => code.Task.IsCompleted, "a code");
        player.JoinParty(code.Task.Result);
        player.Start(301, isHost: false);
        player.Fight(dozes: true);
        player.ExpectReward(paid: 0);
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
        player.Start(401, isHost: false);
        player.FightUntilLineBreaks(step: 300);
        player.HearOfReward();
        player.ExpectReward(paid: 0);
        Assert.Empty(client.Game.Errors);
    }
}
