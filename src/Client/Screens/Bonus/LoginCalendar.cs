using AppStates;
using net.tamrel.vorsk.schema.dailybonus;
using net.tamrel.vorsk.schema.reward;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <param name="Day">Counted from 1.</param>
/// <param name="IsSelected">The day to take now; when there is none, the last one taken.</param>
public sealed record CalendarDay(int Day, FbsRewardT Reward, bool IsClaimed, bool IsSelected);

/// <summary>Which days of a calendar of gifts are taken, and which one is today's.</summary>
public static class LoginCalendar
{
    const int Week = 7;

    public static List<CalendarDay> OfWeek(FbsLoginBonusT bonus)
    {
        int today = (int)bonus.CurrentIndex;
        if (bonus.IsAbleToClaimNext) today = (today + 1) % Week;
        return [.. (bonus.RewardList ?? []).Select((reward, i) => new CalendarDay(i + 1, reward,
            i < today || i == today && !bonus.IsAbleToClaimNext, i == today))];
    }

    /// <summary>The older calendar draws the last day that was taken as open.</summary>
    public static List<CalendarDay> Older(FbsLoginBonusT bonus)
    {
        if (bonus.RewardList is not { Count: > 0 } rewards) return [];
        int next = (int)((bonus.CurrentIndex + 1) % rewards.Count), selected = bonus.IsAbleToClaimNext ? next : next - 1;
        return [.. rewards.Select((reward, i) => new CalendarDay(i + 1, reward, i < selected, i == selected))];
    }

    /// <summary>Tells why a gift was not given; if the player has it already, nothing has failed.</summary>
    public static void TellRefusal(MessageBase claim, NETWORKCONSTANTS code)
    {
        if (code == NETWORKCONSTANTS.ALREADY_CLAIMED) DefaultCallback.HandleError(claim, code);
        else MessageBox.ShowErrorOk(Text("#MBOX_HEADER_CLAIMLOGINBONUS"),
            Text("#MBOX_MSG_CLAIMLOGINBONUSERROR", Text(DefaultCallback.ErrorCodeToLocalizationKey(code))));
    }
}
