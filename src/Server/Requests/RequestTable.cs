using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.battle;
using net.tamrel.vorsk.schema.dailybonus;
using net.tamrel.vorsk.schema.debug;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.party;
using net.tamrel.vorsk.schema.shop;
using net.tamrel.vorsk.schema.task;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Server;

/// <summary>All requests that the server answers.</summary>
static class RequestTable
{
    static readonly Request[] BeforeLogIn =
    [
        Request.Of<RequestTimeT, ResponseTimeT>("time", Account.Time),
        Request.Of<RequestRegisterT, ResponseRegisterT>("register", Account.Register) with { Changes = true },
        Request.Of<RequestLoginFacebookT>("login-facebook", Account.RefuseSocialNetwork),
    ];

    static readonly Request[] Reading =
    [
        Request.Of<RequestMyInfoT, ResponseMyInfoT>("my-info", Account.MyInfo),
        Request.Of<RequestLinkFacebookAccountT>("link-facebook-account", Account.RefuseSocialNetwork),
        Request.Of<RequestForceLinkFacebookAccountT>("force-link-facebook-account", Account.RefuseSocialNetwork),

        Request.Of("get-compact-hero-list", Heroes.CompactList),
        Request.Of("get-hero-list", Heroes.List),
        Request.Of<RequestGetHeroDetailT, ResponseGetHeroDetailT>("get-hero-detail", Heroes.Detail),
        Request.Of("get-team-list", Teams.List),

        Request.Of<RequestGetInventoryT, ResponseGetInventoryT>("get-inventory", Bag.List),
        Request.Of<RequestShopListT, ResponseShopListT>("shop-list", Shop.List),
        Request.Of<RequestShopReviewT, ResponseShopReviewT>("shop-review", Shop.Review),

        Request.Of<RequestGetTasksT, ResponseGetTasksT>("get-tasks", Tasks.List),
        Request.Of<RequestGetAvailableChallengeT, ResponseGetAvailableChallengeT>("get-available-challenge",
            Challenges.Available),
        Request.Of<RequestGetCompletedChallengeT, ResponseGetCompletedChallengeT>("get-completed-challenge",
            Challenges.Completed),
        Request.Of<RequestGetLoginBonusT, ResponseGetLoginBonusT>("get-login-bonus", LoginBonuses.List),

        Request.Of<RequestGetStoryMissionsT, ResponseGetStoryMissionsT>("get-story-missions", MissionLists.Story),
        Request.Of<RequestGetDailyMissionT, ResponseGetDailyMissionT>("get-daily-mission", MissionLists.Daily),
        Request.Of<RequestGetShowdownMissionT, ResponseGetShowdownMissionT>("get-showdown-mission", MissionLists.Showdown),

        Request.Of<RequestCreatePartyT, ResponseCreatePartyT>("create-party", PartyHub.Prepare),
        Request.Of<RequestGetMatchDataT, ResponseGetMatchDataT>("get-match-data", Matches.Data),

        Request.Of("get-friend-list", Friends.List),
        Request.Of("get-friend-request-list", Friends.Requests),
        Request.Of<FriendRecommendedListRequestT, FriendRecommendedListResponseT>("friend-recommended-list", Friends.Recommended),
        Request.Of<FriendFacebookListRequestT, FriendFacebookListResponseT>("friend-facebook-list", Friends.OfSocialNetwork),
    ];

    static readonly Request[] Changing =
    [
        Request.Of("home-info", Account.HomeInfo),
        Request.Of<RequestUpdateTutorialT, ResponseUpdateTutorialT>("update-tutorial", Account.UpdateTutorial),
        Request.Of<RequestEquipSkillT>("equip-skill", HeroSkills.Equip),
        Request.Of<RequestUpdateTeamT>("update-team", Teams.Update),

        Request.Of<RequestGooglePaymentT, ResponseShopBuyT>("google-payment", Shop.GooglePayment),
        Request.Of<RequestApplePaymentT, ResponseShopBuyT>("apple-payment", Shop.ApplePayment),
        Request.Of<GetGiftListRequestT, GetGiftListResponseT>("get-gift-list", Inbox.List),
        Request.Of<RequestClaimGiftT, ResponseClaimGiftT>("claim-gift", Inbox.Claim),
        Request.Of<RequestClaimAllGiftT, ResponseClaimAllGiftT>("claim-all-gift", Inbox.ClaimAll),
        Request.Of<RequestRedeemCodeT, ResponseRedeemCodeT>("redeem-code", Inbox.Redeem),

        Request.Of<RequestClaimTaskRewardT, ResponseClaimTaskRewardT>("claim-task-reward", Tasks.Claim),
        Request.Of<RequestClaimChallengeRewardT, ResponseClaimChallengeRewardT>("claim-challenge-reward", Challenges.Claim),
        Request.Of<RequestClaimLoginBonusT, ResponseClaimLoginBonusT>("claim-login-bonus", LoginBonuses.Claim),
        Request.Of<RequestUpdateMissionResultT, ResponseEndMissionT>("end-mission", Missions.End),
        Request.Of<RequestViewMatchResultT, ResponseEndMissionT>("view-match-result", Matches.View),

        Request.Of<RequestFriendRequestT, ResponseFriendRequestT>("send-friend-request", Friends.Ask),
        Request.Of<ActOnFriendRequestRequestT, ActOnFriendRequestResponseT>("act-on-friend-request", Friends.Act),
        Request.Of<RequestDeleteFriendT, ResponseDeleteFriendT>("delete-friend", Friends.Delete),
        Request.Of<RequestSendSocialPointT, ResponseSendSocialPointT>("send-social-point", Friends.SendPoints),
        Request.Of<ReceiveSocialPointsRequestT, ReceiveSocialPointsResponseT>("receive-social-points", Friends.ReceivePoints),
    ];

    static readonly Request[] Priced =
    [
        Request.Of<RequestChangeNameT, ResponseChangeNameT>("change-name", Account.ChangeName),

        Request.Of<RequestHeroAcquireT, ResponseHeroAcquireT>("hero-acquire", Heroes.Acquire),
        Request.Of<RequestHeroLevelT, ResponseHeroLevelT>("hero-level", Heroes.Feed),
        Request.Of<RequestHeroRankUpT, ResponseHeroRankUpT>("hero-rank-up", Heroes.RankUp),
        Request.Of<RequestUnlockSkillT>("unlock-skill", HeroSkills.Unlock),
        Request.Of<RequestUpgradeSkillT>("upgrade-skill", HeroSkills.Upgrade),
        Request.Of<RequestUpgradeGearT>("upgrade-gear", HeroSkills.UpgradeGear),

        Request.Of("purchase-team-slot", Teams.Purchase),
        Request.Of<RequestExpandInventoryT, ResponseExpandInventoryT>("expand-inventory", Bag.Expand),
        Request.Of<RequestSellItemT, ResponseSellItemT>("sell-item", Bag.Sell),
        Request.Of<RequestShopBuyT, ResponseShopBuyT>("shop-buy", Shop.Buy),

        Request.Of<RequestStartMissionT, ResponseStartMissionT>("start-mission", Missions.Start),
        Request.Of<RequestBlitzMissionT, ResponseBlitzMissionT>("blitz-mission", Missions.Blitz),
        Request.Of<RequestBattleContinueT>("battle-continue", Missions.Continue),
    ];

    static readonly Request[] ForDevelopers =
    [
        Request.Of("unbind-account", Account.Unbind),
        Request.Of<RequestDebugAddDiamondT>("debug-add-diamond", Developers.AddDiamonds),
        Request.Of<RequestDebugAddGoldT>("debug-add-gold", Developers.AddGold),
        Request.Of<RequestDebugAddItemT>("debug-add-item", Developers.AddItems),
        Request.Of<RequestDebugAddPlayerLevelT>("debug-add-player-level", Developers.AddPlayerLevels),
        Request.Of<RequestDebugAddMilestoneT>("debug-add-milestone", Developers.AddMilestones),
        Request.Of<RequestDbgLoginBonusT>("dbg-login-bonus", Developers.RenewLoginBonus),
        Request.Of<RequestDebugUnlockMissionT>("debug-unlock-mission", Developers.UnlockMission),
    ];

    static readonly Dictionary<string, Request> ByPath = new[]
    {
        BeforeLogIn.Select(request => request with { Open = true }),
        Reading,
        Changing.Select(request => request with { Changes = true }),
        Priced.Select(request => request with { Changes = true, NeedsSameContent = true }),
        ForDevelopers.Select(request => request with { Changes = true, ForDevelopers = true }),
    }.SelectMany(requests => requests).ToDictionary(request => request.Path);

    public static IEnumerable<Request> All => ByPath.Values;

    public static Request? Find(string path) => ByPath.GetValueOrDefault(path);
}
