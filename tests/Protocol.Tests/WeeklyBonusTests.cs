using net.tamrel.vorsk.schema.dailybonus;
using net.tamrel.vorsk.schema.reward;

namespace Vorsk.Protocol.Tests;

public sealed class WeeklyBonusTests
{
    [Theory]
    [InlineData(new[] { 30, 7 }, 1), InlineData(new[] { 3, 7 }, 0), InlineData(new[] { 8 }, null)]
    [InlineData(new int[0], null), InlineData(null, null)]
    public void TheCalendarShowsTheFirstCampaignThatFitsIntoAWeek(int[]? rewards, int? shown)
    {
        var campaigns = rewards?.Select((count, id) => new FbsLoginBonusT { Id = id, RewardList = [.. new FbsRewardT[count]] });
        Assert.Equal(shown, new ResponseGetLoginBonusT { LoginBonusList = campaigns?.ToList() }.GetWeeklyBonus()?.Id);
    }
}
