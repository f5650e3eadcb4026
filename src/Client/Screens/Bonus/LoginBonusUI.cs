using net.tamrel.vorsk.schema.dailybonus;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>The older calendars, of a week and of a month. Whoever leaves takes what there is to take.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class LoginBonusUI : GamePage
{
    const int LongestWeek = 7;

    [Child] readonly SceneObject loginBonusTab = null!;
    [Child] readonly SceneObject requireAwardTab = null!;
    [Child] readonly UIListHandler weeklyContent = null!;
    [Child] readonly UIListHandler monthlyContent = null!;
    [Child] readonly UIListHandler rewardContent = null!;
    List<FbsLoginBonusT> pending = [];

    /// <summary>What can be taken is shown first, on a page of its own.</summary>
    public override bool Back()
    {
        if (pending.Count == 0 || requireAwardTab.ActiveSelf) return base.Back();
        (loginBonusTab.ActiveSelf, requireAwardTab.ActiveSelf) = (false, true);
        rewardContent.UpdateData([.. pending.Select(static (bonus, i) => Today(bonus)! with { Day = i + 1 })]);
        return true;
    }

    public void RequireAward()
    {
        foreach (var bonus in pending)
        {
            // The page is gone before the answer comes.
            new ClaimLoginBonus(bonus.Id) { OnError = LoginCalendar.TellRefusal }.Send();
        }
        Close();
    }

    protected override void Enter(object? kept) => Ask(new GetLoginBonus(), Show, code =>
    {
        if (code != NETWORKCONSTANTS.ERROR) return false;
        MessageBox.ShowErrorOk(Text("#MBOX_HEADER_DAILYLOGINBONUS"), Text("#MBOX_MSG_LOADDAILYLOGINBONUSERROR"), _ => Close());
        return true;
    });

    protected override object? Leave()
    {
        var account = App.UserData.AccountLogin;
        if (account.HasShownFirstLoginBonus) return null;
        SmartBundleController.OfferAfterDailyGift();
        account.HasShownFirstLoginBonus = true;
        App.UserData.SaveToLocal();
        return null;
    }

    void Show(ResponseGetLoginBonusT answer)
    {
        var week = answer.GetWeeklyBonus();
        var month = (answer.LoginBonusList ?? []).Find(static bonus => bonus?.RewardList?.Count > LongestWeek);
        if (week is not null) weeklyContent.UpdateData(LoginCalendar.Older(week));
        if (month is not null) monthlyContent.UpdateData(LoginCalendar.Older(month));
        pending = [.. new[] { week, month }.OfType<FbsLoginBonusT>()
            .Where(static bonus => bonus.IsAbleToClaimNext && Today(bonus) is not null)];
    }

    static CalendarDay? Today(FbsLoginBonusT bonus) => LoginCalendar.Older(bonus).Find(static day => day.IsSelected);
}
