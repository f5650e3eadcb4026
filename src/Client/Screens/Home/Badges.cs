using AppStates;

namespace Vorsk.Client;

/// <summary>Tells at the tabs of home where something waits for the player.</summary>
[Needs(typeof(BtmBarUI))]
public sealed class Badges : Component
{
    const float SocialSeconds = 30;

    readonly Questions questions = new();

    BtmBarUI Bar => Get<BtmBarUI>()!;

    /// <summary>Asks whether anybody wants to be the player's friend.</summary>
    public void CheckSocialNotification()
    {
        if (DefaultCallback.IsOfferingRetry) return;
        questions.AskQuietly(new GetFriendRequestList(), answer =>
            Bar.SetSocialNotification(answer.FriendRequests is { Count: > 0 }));
    }

    /// <summary>Looks whether any hero can rise in rank.</summary>
    public void SetTeamNotification() => Bar.SetTeamNotification(Heroes.Instance.HeroList.Any(Heroes.CheckRankNotification));

    protected override void Started()
    {
        Heroes.Instance.ListChanged += SetTeamNotification;
        App.Player.ProcessInventoryChange += SetTeamNotification;
        SetTeamNotification();
        this.Every(SocialSeconds, CheckSocialNotification, first: 0);
    }

    protected override void Removed()
    {
        questions.Close();
        Heroes.Instance.ListChanged -= SetTeamNotification;
        App.Player.ProcessInventoryChange -= SetTeamNotification;
    }
}
