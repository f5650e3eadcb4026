namespace Vorsk.Client;

/// <summary>Opens one of home's popups; locked while there is none.</summary>
public sealed class TopSectionButton : InterfaceComponent
{
    const float LockedAlpha = 0.45f;

    [Child("Button")] readonly Button button = null!;
    [Child("Button/Icon")] readonly Image icon = null!;
    [Child("Button/Lock")] readonly SceneObject padlock = null!;

    /// <summary>The popup's key.</summary>
    public string Page { get; set; } = "";

    protected override void Created()
    {
        button.Interactable = CoreUI.Instance?.HasPage(Page) == true;
        padlock.ActiveSelf = !button.Interactable;
        if (!button.Interactable) icon.Color = icon.Color.Faded(LockedAlpha);
        button.Clicked += () => GetInParents<HomeUI>()?.OnTopSectionPressed(Page);
    }
}
