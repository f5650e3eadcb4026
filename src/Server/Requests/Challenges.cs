using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.task;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What there is to reach once.</summary>
static class Challenges
{
    public static ResponseGetAvailableChallengeT Available(Turn turn, RequestGetAvailableChallengeT asked) =>
        new() { ChallengeList = List(turn, IsOpen) };

    public static ResponseGetCompletedChallengeT Completed(Turn turn, RequestGetCompletedChallengeT asked) =>
        new() { ChallengeList = List(turn, (_, challenge) => IsClaimed(turn, challenge.Id)) };

    static List<ChallengeT> List(Turn turn, Func<Turn, ChallengeMaster, bool> holds) =>
        [.. turn.Tables.Of<ChallengeMaster>().Where(challenge => holds(turn, challenge))
            .Select(challenge => Show(turn, challenge))];

    static bool IsClaimed(Turn turn, long? id) => id is null || turn.Claims.Has(Claims.Challenge, id.Value, Calendar.Ever);

    /// <summary>Some begin when others are done.</summary>
    static bool IsOpen(Turn turn, ChallengeMaster challenge) => !IsClaimed(turn, challenge.Id)
        && (challenge.StartsAt ?? 0) <= turn.Now && turn.Now < (challenge.EndsAt ?? long.MaxValue)
        && IsClaimed(turn, challenge.NeedClearChallenge1Id)
        && IsClaimed(turn, challenge.NeedClearChallenge2Id)
        && IsClaimed(turn, challenge.NeedClearChallenge3Id);

    static ChallengeT Show(Turn turn, ChallengeMaster challenge)
    {
        bool isClaimed = IsClaimed(turn, challenge.Id);
        int goal = challenge.MetricGoalNum;
        int progress = isClaimed ? goal : Progress.Of(turn, challenge.MetricId, challenge.MetricParam0, goal, Calendar.Ever);
        return new() { Id = challenge.Id, Progress = progress, ProgressMax = goal, CanClaim = progress >= goal && !isClaimed };
    }

    public static ResponseClaimChallengeRewardT Claim(Turn turn, RequestClaimChallengeRewardT asked)
    {
        var challenge = turn.Tables.Of<ChallengeMaster>().Find(asked.ChallengeId) ?? throw new Refusal(UNKNOWN_CHALLENGE);
        if (IsClaimed(turn, challenge.Id)) Turn.Refuse(ALREADY_CLAIMED);
        if (!IsOpen(turn, challenge) || !Show(turn, challenge).CanClaim) Turn.Refuse(CHALLENGE_IS_NOT_COMPLETED);
        turn.Claims.Make(Claims.Challenge, challenge.Id, Calendar.Ever);
        return new() { RewardList = Tasks.Give(turn, challenge.RewardItemId, challenge.RewardItemNum) };
    }
}
