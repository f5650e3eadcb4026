using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.mission;

namespace endpoint;

/// <summary>Without a server nobody else plays: there are no friends, and nobody to fight villains with.</summary>
public static class OfflineTogether
{
    public static void Answer(OfflineServer server)
    {
        server.On<GetFriendList>(static _ => new ResponseFriendListT { Friends = [] });
        server.On<GetFriendRequestList>(static _ => new ResponseFriendRequestListT { FriendRequests = [] });
        server.On<GetFriendRecommendedListMessage>(static _ => new FriendRecommendedListResponseT { DataList = [] });
        server.On<GetFriendSocialListMessage>(static _ => new FriendFacebookListResponseT { DataList = [] });
        server.On<GetShowdownMissionMessage>(static _ => new ResponseGetShowdownMissionT { MissionList = [] });
    }
}
