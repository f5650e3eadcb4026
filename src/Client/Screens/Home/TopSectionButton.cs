namespace Vorsk.Client;

/// <summary>Opens one of home's popups; grey while there is none.</summary>
public sealed class TopSectionButton : InterfaceComponent
{
    /// <summary>The popup's key.</summary>
    public string Page { get; set; } = "";

    protected override void Created()
    {
        var button = GetInChildren<Button>()!;
        button.Interactable = CoreUI.Instance?.HasPage(Page) == true;
        button.Clicked += () => GetInParents<HomeUI>()?.OnTopSectionPressed(Page);
    }
}
