namespace Vorsk.Client;

/// <summary>Home's five tabs. Each leads to a screen; a tab whose screen isn't there is locked.</summary>
public sealed class BtmBarUI : InterfaceComponent
{
    const float LockedAlpha = 0.4f, SlideSeconds = 0.32f;

    bool? isShown;

    /// <summary>How far it has left: 1 for wholly.</summary>
    float away;

    /// <summary>The tabs in their order.</summary>
    public enum BottomButtons { Inventory, Team, Home, Social, Shop }

    /// <summary>One for each tab, and the keys of their screens.</summary>
    public List<Toggle> Buttons { get; set; } = [];
    public string[] Screens { get; set; } = [];

    public SceneObject? TeamNotification { get; set; }
    public SceneObject? SocialNotification { get; set; }

    public void SetTeamNotification(bool shown) => TeamNotification?.ActiveSelf = shown;
    public void SetSocialNotification(bool shown) => SocialNotification?.ActiveSelf = shown;

    /// <summary>Lights a tab without opening its screen; the bar hides without one.</summary>
    public void Choose(BottomButtons? tab)
    {
        Show(tab is not null);
        if (tab is { } chosen) Buttons[(int)chosen].SetSilently(true);
    }

    protected override void Created()
    {
        for (int i = 0; i < Buttons.Count; i++)
        {
            var (tab, screen) = ((BottomButtons)i, Screens[i]);
            bool isThere = CoreUI.Instance?.HasPage(screen) == true;
            Buttons[i].Interactable = isThere;
            Buttons[i].Get<CanvasGroup>()!.Alpha = isThere ? 1 : LockedAlpha;
            Buttons[i].Changed += isOn => { if (isOn) Press(tab, screen); };
        }
        SetTeamNotification(false);
        SetSocialNotification(false);
    }

    /// <summary>Comes and goes with the screens. The first one finds it as it should be.</summary>
    void Show(bool shown)
    {
        if (isShown == shown) return;
        float seconds = isShown is null ? 0 : SlideSeconds;
        isShown = shown;
        Object.StopTweens();
        Object.ActiveSelf = true;
        Object.Tween(away, shown ? 0 : 1, seconds, Slide).With(Ease.OutCubic).Unscaled().OnDone(() => Object.ActiveSelf = shown);
    }

    void Slide(float share)
    {
        away = share;
        Rect.Shift = Interface.IsUpright ? new(0, -share * Rect.Height) : new(-share * Rect.Width, 0);
    }

    void Press(BottomButtons tab, string screen)
    {
        EventSystem.Instance?.Broadcast(ConstEvents.Home_BottomButtonPressed, this, tab);
        MainUI.Instance?.ShowTab(screen);
    }
}
