using System.Collections;
using net.tamrel.vorsk.schema.dailybonus;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>The gift of the day, among those of the week.</summary>
public sealed class WeeklyLoginBonusUI : GamePage
{
    [Child] readonly SceneObject loginBonusPanel = null!;
    [Child] readonly UIListHandler weeklyContent = null!;
    [Child] readonly CalendarDayElement day7Content = null!;
    [Child] readonly Label weekTimeText = null!;
    [Child] readonly Button collectButton = null!;
    [Child] readonly SceneObject closeButton = null!;
    FbsLoginBonusT bonus = new();
    List<CalendarDay> days = [];

    /// <summary>Can be asked for once while the page is open.</summary>
    public void OnCollect()
    {
        collectButton.Interactable = false;
        var claim = new ClaimLoginBonus(bonus.Id);
        Ask(claim, answer => Run(ShowClaimed(answer)), code =>
        {
            LoginCalendar.TellRefusal(claim, code);
            return true;
        });
    }

    /// <summary>Who leaves his first gift has seen it, but not if the game begins anew meanwhile.</summary>
    public override bool Back()
    {
        var account = App.UserData.AccountLogin;
        if (!account.HasShownFirstLoginBonus)
        {
            account.HasShownFirstLoginBonus = true;
            App.UserData.SaveToLocal();
        }
        return base.Back();
    }

    protected override void Enter(object? kept) => Ask(new GetLoginBonus(), Show, TellLoadError);

    protected override object? Leave()
    {
        // The game offers something by itself after the gift of a day, but not whenever the player looks at the calendar.
        if (bonus.IsAbleToClaimNext) SmartBundleController.OfferAfterDailyGift();
        return null;
    }

    void Show(ResponseGetLoginBonusT answer)
    {
        if (answer.GetWeeklyBonus() is not { } found)
        {
            Log.Warning("Cannot get weekly login bonus.");
            Close();
            return;
        }
        bonus = found;
        days = LoginCalendar.OfWeek(bonus);
        weeklyContent.UpdateData([.. days.Take(6)]);
        if (days.Count > 6) day7Content.UpdateData(days[6]);
        (collectButton.Object.ActiveSelf, closeButton.ActiveSelf) = (bonus.IsAbleToClaimNext, !bonus.IsAbleToClaimNext);
        var left = ServerClock.Until(bonus.NextClaimAt).Duration();
        weekTimeText.Text = Text("#NEXT_LOGIN_REWARD_TIME", left.Hours, left.Minutes);
    }

    bool TellLoadError(NETWORKCONSTANTS code)
    {
        if (code != NETWORKCONSTANTS.ERROR) return false;
        MessageBox.ShowErrorOk(Text("#MBOX_HEADER_DAILYLOGINBONUS"), Text("#MBOX_MSG_LOADDAILYLOGINBONUSERROR"), _ => Close());
        return true;
    }

    /// <summary>A tick stamps the day; then the gift alone is shown, large.</summary>
    IEnumerator ShowClaimed(ResponseClaimLoginBonusT answer)
    {
        if (days.Find(day => day.IsSelected && day.Day == answer.ClaimedIndex + 1) is { } today)
            yield return Wait.UnscaledSeconds(ElementOf(today).SetClaimed());
        if (answer.RewardList is [var gift, ..])
        {
            loginBonusPanel.ActiveSelf = false;
            var shown = CoreUI.ShowPage<RewardObtainedUI>(page =>
                (page.Item, page.Num, page.Day) = (gift.ItemId, gift.Num, answer.ClaimedIndex + 1));
            while (shown.IsShown) yield return null;
        }
        Back();
    }

    CalendarDayElement ElementOf(CalendarDay day) =>
        day.Day > 6 ? day7Content : weeklyContent.ParentObject.Children[day.Day - 1].Get<CalendarDayElement>()!;
}
