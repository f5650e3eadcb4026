using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.dailybonus;
using net.tamrel.vorsk.schema.debug;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.shop;
using net.tamrel.vorsk.schema.task;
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

        Request.Of("get-compact-hero-list", Heroes.CompactList),
        Request.Of("get-hero-list", Heroes.List),
        Request.Of<RequestGetHeroDetailT, ResponseGetHeroDetailT>("get-hero-detail", Heroes.Detail),
        Request.Of<RequestHeroAcquireT, ResponseHeroAcquireT>("hero-acquire", Heroes.Acquire) with { Changes = true },
        Request.Of<RequestHeroLevelT, ResponseHeroLevelT>("hero-level", Heroes.Feed) with { Changes = true },
        Request.Of<RequestHeroRankUpT, ResponseHeroRankUpT>("hero-rank-up", Heroes.RankUp) with { Changes = true },
        Request.Of<RequestUnlockSkillT>("unlock-skill", HeroSkills.Unlock) with { Changes = true },
        Request.Of<RequestUpgradeSkillT>("upgrade-skill", HeroSkills.Upgrade) with { Changes = true },
        Request.Of<RequestEquipSkillT>("equip-skill", HeroSkills.Equip) with { Changes = true },
        Request.Of<RequestUpgradeGearT>("upgrade-gear", HeroSkills.UpgradeGear) with { Changes = true },
        Request.Of("get-team-list", Teams.List),
        Request.Of<RequestUpdateTeamT>("update-team", Teams.Update) with { Changes = true },
        Request.Of("purchase-team-slot", Teams.Purchase) with { Changes = true },

        Request.Of<RequestGetInventoryT, ResponseGetInventoryT>("get-inventory", Bag.List),
        Request.Of<RequestExpandInventoryT, ResponseExpandInventoryT>("expand-inventory", Bag.Expand) with { Changes = true },
        Request.Of<RequestSellItemT, ResponseSellItemT>("sell-item", Bag.Sell) with { Changes = true },
        Request.Of<RequestShopListT, ResponseShopListT>("shop-list", Shop.List),
        Request.Of<RequestShopReviewT, ResponseShopReviewT>("shop-review", Shop.Review),
        Request.Of<RequestShopBuyT, ResponseShopBuyT>("shop-buy", Shop.Buy) with { Changes = true },
        Request.Of<RequestGooglePaymentT, ResponseShopBuyT>("google-payment", Shop.GooglePayment) with { Changes = true },
        Request.Of<RequestApplePaymentT, ResponseShopBuyT>("apple-payment", Shop.ApplePayment) with { Changes = true },
        Request.Of<GetGiftListRequestT, GetGiftListResponseT>("get-gift-list", Inbox.List) with { Changes = true },
        Request.Of<RequestClaimGiftT, ResponseClaimGiftT>("claim-gift", Inbox.Claim) with { Changes = true },
        Request.Of<RequestClaimAllGiftT, ResponseClaimAllGiftT>("claim-all-gift", Inbox.ClaimAll) with { Changes = true },
        Request.Of<RequestRedeemCodeT, ResponseRedeemCodeT>("redeem-code", Inbox.Redeem) with { Changes = true },

        Request.Of<RequestGetTasksT, ResponseGetTasksT>("get-tasks", Tasks.List),
        Request.Of<RequestClaimTaskRewardT, ResponseClaimTaskRewardT>("claim-task-reward", Tasks.Claim) with { Changes = true },
        Request.Of<RequestGetAvailableChallengeT, ResponseGetAvailableChallengeT>("get-available-challenge", Challenges.Available),
        Request.Of<RequestGetCompletedChallengeT, ResponseGetCompletedChallengeT>("get-completed-challenge", Challenges.Completed),
        Request.Of<RequestClaimChallengeRewardT, ResponseClaimChallengeRewardT>("claim-challenge-reward", Challenges.Claim) with { Changes = true },
        Request.Of<RequestGetLoginBonusT, ResponseGetLoginBonusT>("get-login-bonus", LoginBonuses.List),
        Request.Of<RequestClaimLoginBonusT, ResponseClaimLoginBonusT>("claim-login-bonus", LoginBonuses.Claim) with { Changes = true },

        Request.Of<RequestGetStoryMissionsT, ResponseGetStoryMissionsT>("get-story-missions", MissionLists.Story),
        Request.Of<RequestGetDailyMissionT, ResponseGetDailyMissionT>("get-daily-mission", MissionLists.Daily),
        Request.Of<RequestGetShowdownMissionT, ResponseGetShowdownMissionT>("get-showdown-mission", MissionLists.Showdown),
        Request.Of<RequestStartMissionT, ResponseStartMissionT>("start-mission", Missions.Start) with { Changes = true },
        Request.Of<RequestUpdateMissionResultT, ResponseEndMissionT>("end-mission", Missions.End) with { Changes = true },
        Request.Of<RequestBlitzMissionT, ResponseBlitzMissionT>("blitz-mission", Missions.Blitz) with { Changes = true },
        Request.Of<RequestBattleContinueT>("battle-continue", Missions.Continue) with { Changes = true },

        Request.Of("get-friend-list", Friends.List),
        Request.Of("get-friend-request-list", Friends.Requests),
        Request.Of<FriendRecommendedListRequestT, FriendRecommendedListResponseT>("friend-recommended-list", Friends.Recommended),
        Request.Of<FriendFacebookListRequestT, FriendFacebookListResponseT>("friend-facebook-list", Friends.OfSocialNetwork),
        Request.Of<RequestFriendRequestT, ResponseFriendRequestT>("send-friend-request", Friends.Ask) with { Changes = true },
        Request.Of<ActOnFriendRequestRequestT, ActOnFriendRequestResponseT>("act-on-friend-request", Friends.Act) with { Changes = true },
        Request.Of<RequestDeleteFriendT, ResponseDeleteFriendT>("delete-friend", Friends.Delete) with { Changes = true },
        Request.Of<RequestSendSocialPointT, ResponseSendSocialPointT>("send-social-point", Friends.SendPoints) with { Changes = true },
        Request.Of<ReceiveSocialPointsRequestT, ReceiveSocialPointsResponseT>("receive-social-points", Friends.ReceivePoints) with { Changes = true },

        Request.Of("unbind-account", Account.Unbind) with { Changes = true, ForDevelopers = true },
        Request.Of<RequestDebugAddDiamondT>("debug-add-diamond", Developers.AddDiamonds) with { Changes = true, ForDevelopers = true },
        Request.Of<RequestDebugAddGoldT>("debug-add-gold", Developers.AddGold) with { Changes = true, ForDevelopers = true },
        Request.Of<RequestDebugAddItemT>("debug-add-item", Developers.AddItems) with { Changes = true, ForDevelopers = true },
        Request.Of<RequestDebugAddPlayerLevelT>("debug-add-player-level", Developers.AddPlayerLevels) with { Changes = true, ForDevelopers = true },
        Request.Of<RequestDebugAddMilestoneT>("debug-add-milestone", Developers.AddMilestones) with { Changes = true, ForDevelopers = true },
        Request.Of<RequestDbgLoginBonusT>("dbg-login-bonus", Developers.RenewLoginBonus) with { Changes = true, ForDevelopers = true },
        Request.Of<RequestDebugUnlockMissionT>("debug-unlock-mission", Developers.UnlockMission) with { Changes = true, ForDevelopers = true },
    }.ToDictionary(request => request.Path);

    public static IEnumerable<Request> All => ByPath.Values;

    public static Request? Find(string path) => ByPath.GetValueOrDefault(path);
}
