using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.dailybonus;
using net.tamrel.vorsk.schema.task;
using net.tamrel.vorsk.schema.user;

namespace endpoint;

public sealed class GetGiftList(int limit, int offset = 0, long lastTotalElement = 0)
    : Message<GetGiftListRequestT, GetGiftListResponseT>(
        "get-gift-list", new() { Limit = limit, Offset = offset, LastTotalElement = lastTotalElement });

public sealed class ClaimGift(string giftId)
    : Message<RequestClaimGiftT, ResponseClaimGiftT>("claim-gift", new() { GiftId = giftId });

public sealed class ClaimAllGift(IEnumerable<string> giftIds)
    : Message<RequestClaimAllGiftT, ResponseClaimAllGiftT>("claim-all-gift", new() { GiftIdList = [.. giftIds] });

public sealed class GetLoginBonus() : Message<RequestGetLoginBonusT, ResponseGetLoginBonusT>("get-login-bonus", new());

public sealed class ClaimLoginBonus(long campaignId)
    : Message<RequestClaimLoginBonusT, ResponseClaimLoginBonusT>("claim-login-bonus", new() { CampaignId = campaignId });

public sealed class GetTaskMessage() : Message<RequestGetTasksT, ResponseGetTasksT>("get-tasks", new());

public sealed class ClaimTaskRewardMessage(long taskId)
    : Message<RequestClaimTaskRewardT, ResponseClaimTaskRewardT>("claim-task-reward", new() { TaskId = taskId });

public sealed class GetAvailableChallengeMessage()
    : Message<RequestGetAvailableChallengeT, ResponseGetAvailableChallengeT>("get-available-challenge", new());

public sealed class GetCompleteChallengeMessage()
    : Message<RequestGetCompletedChallengeT, ResponseGetCompletedChallengeT>("get-completed-challenge", new());

public sealed class ClaimChallengeRewardMessage(long challengeId)
    : Message<RequestClaimChallengeRewardT, ResponseClaimChallengeRewardT>("claim-challenge-reward",
        new() { ChallengeId = challengeId });
