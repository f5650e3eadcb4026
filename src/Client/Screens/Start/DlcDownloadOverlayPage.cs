namespace Core.UI;

/// <summary>Asks the player before new content is downloaded.</summary>
/// <remarks>Spare: for code.</remarks>
public static class DlcDownloadOverlayPage
{
    /// <param name="sizeText">As in "12.50 MB".</param>
    public static PopupPage Show(string sizeText) => PopupService.ShowBlockScreenMessagePopupWithCenterButton(
        LocalizationManager.Text("#ADDITIONAL_DLC_REQUIRED_TITLE"), LocalizationManager.Text("#DOWNLOADMESSAGE", sizeText),
        new(LocalizationManager.Text("#OK"),
            static () => App.EventSystem.Broadcast(ConstEvents.DlcDownload_DownloadClicked, null)));
}
