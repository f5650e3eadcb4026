namespace Core.UI;

/// <summary>The title. Application states put on it what the player can do at the moment, and say what goes on.</summary>
public sealed class TitleMenuPage : GamePage
{
    [Child] readonly Label version = null!;
    [Child("StartSet")] readonly RectTransform startSet = null!;
    [Child("LoginSet")] readonly RectTransform loginSet = null!;
    [Child("InfoSet")] readonly Label infoSet = null!;

    public override bool TellsOfWaits => true;

    public SoundClip? BgmClip { get; set; }

    public void EnableStartSet(bool shown) => startSet.Object.ActiveSelf = shown;
    public void EnableLoginSet(bool shown) => loginSet.Object.ActiveSelf = shown;

    public void EnableInfoSet(bool shown, string text = "")
    {
        infoSet.Object.ActiveSelf = shown;
        infoSet.Text = text;
    }

    public void PlayBgm()
    {
        if (BgmClip is { } music) AudioManager.Instance.PlayMusic(music);
    }

    public void SetVersionText(string text)
    {
        version.Text = text;
        Log.Info($"app version {text}");
    }

    public void OnStart() => Choose(startSet, ConstEvents.Title_StartButtonClicked);
    public void OnSocialLogin() => Choose(loginSet, ConstEvents.Title_SocialLoginButtonClicked);
    public void OnPlayNow() => Choose(loginSet, ConstEvents.Title_PlayNowButtonClicked);

    /// <summary>There is nothing behind the title.</summary>
    public override bool Back() => false;

    void Choose(RectTransform set, ConstEvents choice)
    {
        set.Object.ActiveSelf = false;
        App.EventSystem.Broadcast(choice, this);
    }
}
