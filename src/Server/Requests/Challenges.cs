using endpoint;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.task;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What there is to reach once.</summary>
static class Challenges
{
    public static ResponseGetAvailableChallengeT Available(Turn turn, RequestGetAvailableChallengeT asked) =>
        new() { ChallengeList = [.. turn.Tables.Of<ChallengeMaster>().Where(challenge => IsOpen(turn, challenge)).Select(challenge => Show(turn, challenge))] };

    public static ResponseGetCompletedChallengeT Completed(Turn turn, RequestGetCompletedChallengeT asked) =>
        new() { ChallengeList = [.. turn.Tables.Of<ChallengeMaster>().Where(challenge => IsClaimed(turn, challenge.Id)).Select(challenge => Show(turn, challenge))] };

    static bool IsClaimed(Turn turn, long id) => turn.Claims.Has(Claims.Challenge, id, Calendar.Ever);

    /// <summary>Some begin when others are done.</summary>
    static bool IsOpen(Turn turn, ChallengeMaster challenge) => !IsClaimed(turn, challenge.Id)
        && (challenge.StartsAt ?? 0) <= turn.Now && turn.Now < (challenge.EndsAt ?? long.MaxValue)
        && new[] { challenge.NeedClearChallenge1Id, challenge.NeedClearChallenge2Id, challenge.NeedClearChallenge3Id }.All(id => id is not { } needed || IsClaimed(turn, needed));

    static ChallengeT Show(Turn turn, ChallengeMaster challenge)
    {
        bool isClaimed = IsClaimed(turn, challenge.Id);
        int goal = challenge.MetricGoalNum;
        int progress = isClaimed ? goal : Progress.Of(turn, challenge.MetricId, challenge.MetricParam0, goal, Calendar.Ever);
        return new() { Id = challenge.Id, Progress = progress, ProgressMax = goal, CanClaim = progress >= goal && !isClaimed };
    }

    public static ResponseClaimChallengeRewardT Claim(Turn turn, RequestClaimChallengeRewardT asked)
    {
        var challenge = turn.Tables.Of<ChallengeMaster>().Find(asked.ChallengeId) ?? throw new Refusal(NETWORKCONSTANTS.UNKNOWN_CHALLENGE);
        if (IsClaimed(turn, challenge.Id)) Turn.Refuse(NETWORKCONSTANTS.ALREADY_CLAIMED);
        if (!IsOpen(turn, challenge) || !Show(turn, challenge).CanClaim) Turn.Refuse(NETWORKCONSTANTS.CHALLENGE_IS_NOT_COMPLETED);
        turn.Claims.Make(Claims.Challenge, challenge.Id, Calendar.Ever);
        return new() { RewardList = Tasks.Give(turn, challenge.RewardItemId, challenge.RewardItemNum) };
    }
}
