namespace Vorsk.Client;

/// <summary>
/// Says over the field how the battle has ended. A tap shows the whole of it at once, the next one puts it away; left alone it
/// goes by itself.
/// </summary>
public sealed class BattleEndAnimationPopupHandler : InterfaceComponent
{
    const string Appearance = "BattleEndAnimation";
    const float ShownSeconds = 2.5f, ClosingSeconds = 0.14f;

    [Child] readonly Image band = null!;
    [Child] readonly Label word = null!;
    [Child] readonly SceneObject wings = null!;
    uint clicksCounter;

    [NotAuthored] public bool HasWon { get; set; }

    /// <summary>The key of what it says.</summary>
    [NotAuthored] public string Word { get; set; } = "";

    public Sprite? WinBackgroundSprite { get; set; }
    public Sprite? LoseBackgroundSprite { get; set; }

    public void OnAnimationClicked()
    {
        Object.StopTweens();
        var animator = Get<Animator>()!;
        if (animator.Progress() >= 1) clicksCounter++;
        if (clicksCounter != 0)
        {
            Close();
            return;
        }
        clicksCounter = 1;
        animator.Play(Appearance, time: 1);
    }

    protected override void Created()
    {
        band.Sprite = HasWon ? WinBackgroundSprite : LoseBackgroundSprite;
        wings.ActiveSelf = HasWon;
        word.Key = Word;
    }

    protected override void Started() => Object.After(ShownSeconds, OnAnimationClicked).Unscaled();

    void Close() => Get<CanvasGroup>()!.FadeTo(0, ClosingSeconds).Unscaled().OnDone(Object.Destroy);
}
