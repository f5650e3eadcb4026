namespace Vorsk.Client;

/// <summary>A piece of gear, a skill or a way to use one, to be chosen by a press.</summary>
public sealed class HeroSlot : InterfaceComponent
{
    const float GlowSeconds = 1.25f;

    [Child] readonly Image picture = null!;
    [Child] readonly SceneObject selector = null!;
    [Child] readonly SceneObject notification = null!;
    [Child] readonly SceneObject itemFX = null!;
    [Child(Optional = true)] readonly SceneObject? equipped = null;
    [Child(Optional = true)] readonly SceneObject? lockIcon = null;
    [Child("Name", Optional = true)] readonly Label? slotName = null;

    public event Action? Pressed;

    public Image Picture => picture;

    /// <summary>The piece, the skill or the way that it shows.</summary>
    [NotAuthored] public long ItemID { get; set; }

    public void OnPress() => Pressed?.Invoke();

    /// <param name="canImprove">A badge says so.</param>
    public void Show(long id, bool isChosen, bool canImprove)
    {
        ItemID = id;
        selector.ActiveSelf = isChosen;
        notification.ActiveSelf = canImprove;
    }

    /// <summary>For a way to use a skill.</summary>
    /// <param name="nameKey">None for an empty place.</param>
    public void ShowWay(string? nameKey, bool isEquipped, bool isLocked)
    {
        Object.Get<CanvasGroup>()!.Alpha = nameKey is null ? 0 : 1;
        slotName?.Key = nameKey ?? "";
        equipped?.ActiveSelf = isEquipped;
        lockIcon?.ActiveSelf = isLocked;
        Get<Image>()!.Grey = isLocked;
    }

    /// <summary>It was just improved.</summary>
    public void Glow()
    {
        itemFX.ActiveSelf = true;
        itemFX.StopTweens();
        itemFX.After(GlowSeconds, () => itemFX.ActiveSelf = false);
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.SPELL_LEVEL_UP);
    }
}
