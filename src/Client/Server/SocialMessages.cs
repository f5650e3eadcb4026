using net.tamrel.vorsk.schema;

namespace endpoint;

public sealed class GetFriendList() : Message<ResponseFriendListT>("get-friend-list");

public sealed class GetFriendRequestList() : Message<ResponseFriendRequestListT>("get-friend-request-list");

/// <param name="name">A part of the names to look for; empty for anybody.</param>
public sealed class GetFriendRecommendedListMessage(string name)
    : Message<FriendRecommendedListRequestT, FriendRecommendedListResponseT>("friend-recommended-list", new() { Name = name });

public sealed class GetFriendSocialListMessage(IEnumerable<long> socialIds)
    : Message<FriendFacebookListRequestT, FriendFacebookListResponseT>("friend-facebook-list",
        new() { FbIdList = [.. socialIds] });

public sealed class SendFriendRequest(long userId)
    : Message<RequestSendSocialPointT, ResponseFriendRequestT>("send-friend-request", new() { UserId = userId });

public sealed class ActOnFriendRequest(long friendRequestId, bool accept)
    : Message<ActOnFriendRequestRequestT, ActOnFriendRequestResponseT>(
        "act-on-friend-request", new() { FriendRequestId = friendRequestId, Accept = accept });

public sealed class DeleteFriend(long userId)
    : Message<RequestDeleteFriendT, ResponseDeleteFriendT>("delete-friend", new() { UserId = userId });

public sealed class SendSocialPoints(long userId)
    : Message<RequestSendSocialPointT, ResponseSendSocialPointT>("send-social-point", new() { UserId = userId });

public sealed class ReceiveSocialPoints(long userId)
    : Message<ReceiveSocialPointsRequestT, ReceiveSocialPointsResponseT>("receive-social-points", new() { UserId = userId });
