using tamrel;

namespace Vorsk.Client;

/// <summary>Shows a popup with all that it can have.</summary>
public sealed class PopupSample : Component
{
    protected override void Started() => PopupService.ShowBlockScreenMessagePopupWithTwoButtons(
        "Wooden crate", "It holds four heroes and a handful of shards.", new("Open it"), new("Later"), closed: static () => { });

    protected override void Removed() => CoreUI.Instance?.HideAllPages();
}

/// <summary>Shows the developers' window of the platform.</summary>
public sealed class WrapperSample : Component
{
    protected override void Started() => CoreUI.Show<UlvaraDebugMenu>();

    protected override void Removed() => CoreUI.Instance?.HideAllPages();
}
