using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Server;

/// <summary>All requests that the server answers.</summary>
static class RequestTable
{
    static readonly Dictionary<string, Request> ByPath = new Request[]
    {
        Request.Of<RequestTimeT, ResponseTimeT>("time", Account.Time) with { Open = true },
        Request.Of<RequestRegisterT, ResponseRegisterT>("register", Account.Register) with { Open = true, Changes = true },
        Request.Of<RequestLoginFacebookT>("login-facebook", Account.RefuseSocialNetwork) with { Open = true },
        Request.Of<RequestLinkFacebookAccountT>("link-facebook-account", Account.RefuseSocialNetwork),
        Request.Of<RequestForceLinkFacebookAccountT>("force-link-facebook-account", Account.RefuseSocialNetwork),
        Request.Of("home-info", Account.HomeInfo) with { Changes = true },
        Request.Of<RequestMyInfoT, ResponseMyInfoT>("my-info", Account.MyInfo),
        Request.Of<RequestChangeNameT, ResponseChangeNameT>("change-name", Account.ChangeName) with { Changes = true },
        Request.Of<RequestUpdateTutorialT, ResponseUpdateTutorialT>("update-tutorial", Account.UpdateTutorial) with { Changes = true },
        Request.Of("unbind-account", Account.Unbind) with { Changes = true, ForDevelopers = true },

        Request.Of("get-compact-hero-list", Heroes.CompactList),
        Request.Of("get-hero-list", Heroes.List),
        Request.Of<RequestGetHeroDetailT, ResponseGetHeroDetailT>("get-hero-detail", Heroes.Detail),
        Request.Of("get-team-list", Teams.List),
        Request.Of<RequestUpdateTeamT>("update-team", Teams.Update) with { Changes = true },
        Request.Of("purchase-team-slot", Teams.Purchase) with { Changes = true },
        Request.Of<RequestGetInventoryT, ResponseGetInventoryT>("get-inventory", Bag.List),

        Request.Of<RequestGetStoryMissionsT, ResponseGetStoryMissionsT>("get-story-missions", MissionLists.Story),
        Request.Of<RequestGetDailyMissionT, ResponseGetDailyMissionT>("get-daily-mission", MissionLists.Daily),
        Request.Of<RequestGetShowdownMissionT, ResponseGetShowdownMissionT>("get-showdown-mission", MissionLists.Showdown),
        Request.Of<RequestStartMissionT, ResponseStartMissionT>("start-mission", Missions.Start) with { Changes = true },
        Request.Of<RequestUpdateMissionResultT, ResponseEndMissionT>("end-mission", Missions.End) with { Changes = true },
        Request.Of<RequestBlitzMissionT, ResponseBlitzMissionT>("blitz-mission", Missions.Blitz) with { Changes = true },
    }.ToDictionary(request => request.Path);

    public static Request? Find(string path) => ByPath.GetValueOrDefault(path);
}
