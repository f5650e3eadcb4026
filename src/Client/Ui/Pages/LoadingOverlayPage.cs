using Widgets = Core.UI.LoadingOverlay.Widgets;

namespace Core.UI;

/// <summary>The cover itself. A design may lack the bar, or the three parts of the tips.</summary>
public sealed class LoadingOverlayPage : CoreUIPage
{
    const float FadeSeconds = 0.2f;

    [Child(Optional = true)] readonly Image? loopingImage = null;
    [Child(Optional = true)] readonly SceneObject? tipsTextBg = null;
    [Child(Optional = true)] readonly Image? tipsImage = null;
    [Child(Optional = true)] readonly Label? tipsText = null;
    [Child("Card", Optional = true)] readonly CanvasGroup? card = null;
    [Child("Tip", Optional = true)] readonly CanvasGroup? tipGroup = null;
    [Child(Optional = true)] readonly ProgressBarUI? progressBar = null;
    double lastTipDisplayTime;
    int tip = -1;
    bool isTipComing;

    public LoadingOverlayConfig Config { get; set; } = new();
    public ProgressBarUI? ProgressBar => progressBar;

    /// <summary>From now on another one is shown, even within this frame.</summary>
    public override void OnHidePage()
    {
        if (SingleInstances.Find<LoadingOverlayPage>() == this) SingleInstances.Remove<LoadingOverlayPage>();
    }

    public float GetProgress() => progressBar?.GetProgress() ?? 0;

    public void Set(Widgets widgets)
    {
        // The bar, and all that the title waits for, lie over a picture that is to be seen.
        bool isOverPicture = widgets.HasFlag(Widgets.ProgressBar)
            || Manager.GetCurrentPage(CoreUI.Layers.Menu) is { TellsOfWaits: true };
        if (Get<Image>() is { } dimmer) dimmer.Enabled = !isOverPicture;
        if (loopingImage is not null) loopingImage.Enabled = widgets.HasFlag(Widgets.LoopingGraphic) && !isOverPicture;
        if (progressBar is not null) progressBar.Object.ActiveSelf = widgets.HasFlag(Widgets.ProgressBar);
        if (tipsText is null || tipsImage is null || tipsTextBg is null) return;
        tipsImage.Enabled = tipsText.Enabled = widgets.HasFlag(Widgets.TipsDisplay);
        if (tipsText.Enabled) ShowRandomTip();
        tipsTextBg.ActiveSelf = tipsText is { Enabled: true, Text.Length: > 0 };
    }

    /// <summary>Nobody leaves a page that is covered.</summary>
    public override bool OnCancelPage() => true;

    protected override void Update()
    {
        if (tipsText is not { Running: true }) return;
        if (isTipComing) ShowOnceComplete();
        else if (Scene.Clock.Now - lastTipDisplayTime > Config.TipsDuration) ShowRandomTip();
    }

    /// <summary>A tip comes together with its picture, and the card with the first tip.</summary>
    void ShowOnceComplete()
    {
        if (!tipsImage!.Prepare()) return;
        isTipComing = false;
        card?.FadeTo(1, FadeSeconds);
        tipGroup?.FadeTo(1, FadeSeconds);
    }

    void ShowRandomTip()
    {
        lastTipDisplayTime = Scene.Clock.Now;
        var tips = Config.TipContents;
        if (tips.Count == 0) return;
        // Any but the present one.
        tip = tip < 0 || tips.Count == 1
            ? Random.Shared.Next(tips.Count) : (tip + 1 + Random.Shared.Next(tips.Count - 1)) % tips.Count;
        Log.Debug($"Showing tip #{tip}");
        tipsImage!.Enabled = tips[tip].Sprite is not null;
        tipsImage.Sprite = tips[tip].Sprite;
        tipsText!.Text = LocalizationManager.Instance.GetString(tips[tip].TextKey);
        tipGroup?.Alpha = 0;
        isTipComing = true;
    }
}
