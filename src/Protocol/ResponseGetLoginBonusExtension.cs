namespace net.tamrel.vorsk.schema.dailybonus;

/// <summary>Knows which campaign the calendar of a week shows.</summary>
public static class ResponseGetLoginBonusExtension
{
    const int Week = 7;

    /// <summary>The first one that fits into a week; null if none does.</summary>
    public static FbsLoginBonusT? GetWeeklyBonus(this ResponseGetLoginBonusT response) =>
        response.LoginBonusList?.Find(static bonus => bonus is not null && (bonus.RewardList?.Count ?? 0) <= Week);
}
