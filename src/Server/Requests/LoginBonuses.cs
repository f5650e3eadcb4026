using net.tamrel.vorsk.schema.dailybonus;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Presents in a row, one for each day on which the player comes. After the last one the row begins again.</summary>
static class LoginBonuses
{
    public static ResponseGetLoginBonusT List(Turn turn, RequestGetLoginBonusT asked)
    {
        var running = turn.Tables.Of<LoginBonusMaster>().Where(campaign => IsRunning(turn, campaign));
        return new() { LoginBonusList = [.. running.Select(campaign => Show(turn, campaign))] };
    }

    static bool IsRunning(Turn turn, LoginBonusMaster campaign) =>
        campaign.StartsAt <= turn.Now && (campaign.EndsAt == 0 || turn.Now < campaign.EndsAt);

    static FbsLoginBonusT Show(Turn turn, LoginBonusMaster campaign)
    {
        var (index, claimedToday) = State(turn, campaign);
        return new()
        {
            Id = campaign.Id,
            Title = campaign.Name,
            ExpiredAt = campaign.EndsAt,
            CurrentIndex = index,
            IsAbleToClaimNext = !claimedToday,
            NextClaimAt = turn.Calendar.DayEnds,
            RewardList = Shop.ToTable(Rewards(turn, campaign)),
        };
    }

    static IEnumerable<Reward> Rewards(Turn turn, LoginBonusMaster campaign) =>
        turn.Tables.Of<RewardLineupMaster>().Group(campaign.LineupId).Select(row => new Reward(row.ItemId, row.ItemNum));

    /// <summary>
    /// The present that was claimed last, -1 before the first, and whether that was today, or on a day that another time zone had
    /// already.
    /// </summary>
    static (int Index, bool ClaimedToday) State(Turn turn, LoginBonusMaster campaign)
    {
        var claimed = turn.Database.First(
            $"SELECT idx, claimed_on FROM bonus WHERE player = {turn.Player} AND campaign = {campaign.Id}",
            row => (Index: row.GetInt32(0), On: row.GetString(1)));
        return claimed.On is null ? (-1, false) : (claimed.Index, string.CompareOrdinal(claimed.On, turn.Calendar.Today) >= 0);
    }

    public static ResponseClaimLoginBonusT Claim(Turn turn, RequestClaimLoginBonusT asked)
    {
        var campaign = turn.Tables.Of<LoginBonusMaster>().Find(asked.CampaignId) ?? throw new Refusal(UNKNOWN_LOGIN_BONUS);
        if (!IsRunning(turn, campaign)) Turn.Refuse(LOGIN_BONUS_EXPIRED);
        var (index, claimedToday) = State(turn, campaign);
        if (claimedToday) Turn.Refuse(ALREADY_CLAIMED);
        var rewards = Rewards(turn, campaign).ToList();
        index = (index + 1) % rewards.Count;
        turn.Database.Run($"""
            INSERT OR REPLACE INTO bonus (player, campaign, idx, claimed_on)
            VALUES ({turn.Player}, {campaign.Id}, {index}, {turn.Calendar.Today})
            """);
        return new() { ClaimedIndex = index, RewardList = Shop.ToTable([turn.Purse.Give(rewards[index])]) };
    }
}
