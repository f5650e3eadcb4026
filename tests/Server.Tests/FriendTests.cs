using static endpoint.NETWORKCONSTANTS;

namespace Vorsk.Server.Tests;

public sealed class FriendTests
{
    [Fact]
    public async Task FriendsSendEachOtherPointsOnceADay()
    {
        await using var world = new TestServer();
        using var ann = await world.Join("ann");
        using var bob = await world.Join("bob");
        await ann.Ask(new ChangeName("Ann"));
        await bob.Ask(new ChangeName("Bob 100%"));
        Assert.Equal("Bob 100%", Assert.Single((await ann.Ask(new GetFriendRecommendedListMessage("0%"))).DataList).DisplayName);
        Assert.Empty((await bob.Ask(new GetFriendRecommendedListMessage("%nn"))).DataList);
        await ann.Refused(INVALID_INPUT, new GetFriendRecommendedListMessage(new string('x', 33)));
        Assert.Empty((await ann.Ask(new GetFriendSocialListMessage([1]))).DataList);
        long bobId = (await ann.Ask(new GetFriendRecommendedListMessage(""))).DataList.Single().UserId;
        long annId = (await bob.Ask(new GetFriendRecommendedListMessage(""))).DataList.Single().UserId;

        await ann.Refused(UNKNOWN_USER, new SendFriendRequest(annId));
        await ann.Refused(UNKNOWN_USER, new SendFriendRequest(1_000_000));
        await bob.Refused(NOT_A_FRIEND, new ActOnFriendRequest(annId, accept: true));
        await ann.Ask(new SendFriendRequest(bobId));
        Assert.True((await ann.Ask(new GetFriendRecommendedListMessage(""))).DataList.Single().IsSentRequest);
        Assert.Equal(1, (await bob.Ask(new HomeInfoMessage())).FriendRequest);
        var request = (await bob.Ask(new GetFriendRequestList())).FriendRequests.Single();
        await bob.Ask(new ActOnFriendRequest(request.Id, accept: true));
        await ann.Refused(INVALID_INPUT, new SendFriendRequest(bobId));

        await ann.Ask(new SendSocialPoints(bobId));
        await ann.Refused(ALREADY_CLAIMED, new SendSocialPoints(bobId));
        await ann.Refused(ALREADY_CLAIMED, new ReceiveSocialPoints(bobId));
        Assert.Equal(10, (await bob.Ask(new GetFriendList())).Friends.Single().SocialPointsReceived);
        Assert.Equal(10, (await bob.Ask(new ReceiveSocialPoints(annId))).SocialPointsBalance);
        Assert.Equal(10, bob.Items[100003]);
        world.Clock.Wait(TimeSpan.FromHours(23));
        await ann.Refused(ALREADY_CLAIMED, new SendSocialPoints(bobId));
        world.Clock.Wait(TimeSpan.FromHours(1));
        await ann.Ask(new SendSocialPoints(bobId));
        world.Clock.Wait(TimeSpan.FromDays(1));
        await ann.Ask(new SendSocialPoints(bobId));
        Assert.Equal(20, (await bob.Ask(new GetFriendList())).Friends.Single().SocialPointsReceived);

        await bob.Ask(new DeleteFriend(annId));
        await ann.Refused(NOT_A_FRIEND, new DeleteFriend(bobId));
        await ann.Refused(NOT_A_FRIEND, new SendSocialPoints(bobId));
        await ann.Refused(NOT_A_FRIEND, new ReceiveSocialPoints(bobId));
        await ann.Ask(new SendFriendRequest(bobId));
        await bob.Ask(new SendFriendRequest(annId));
        await ann.Refused(ALREADY_CLAIMED, new SendSocialPoints(bobId));
        await bob.Ask(new SendSocialPoints(annId));
    }

    [Fact]
    public async Task RequestsThatCrossMakeFriendsAndFiftyFriendsAreEnough()
    {
        await using var world = new TestServer();
        using var popular = await world.Join("popular");
        long id = 1;
        for (int i = 0; i < 50; i++)
        {
            using var fan = await world.Join($"fan {i}");
            await fan.Ask(new SendFriendRequest(id));
            await popular.Ask(new SendFriendRequest(id + i + 1));
        }
        Assert.Equal(50, (await popular.Ask(new GetFriendList())).Friends.Count);
        using var late = await world.Join("late");
        await late.Ask(new SendFriendRequest(id));
        await popular.Refused(OWN_FRIEND_LIMIT_REACHED, new ActOnFriendRequest(id + 51, accept: true));
        await popular.Refused(OWN_FRIEND_LIMIT_REACHED, new SendFriendRequest(id + 51));
        await popular.Ask(new ActOnFriendRequest(id + 51, accept: false));
        Assert.Empty((await popular.Ask(new GetFriendRequestList())).FriendRequests);
    }
}
