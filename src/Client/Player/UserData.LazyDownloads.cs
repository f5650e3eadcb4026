using static Core.UI.MessageBox.Buttons;
using static Vorsk.Client.LocalizationManager;

namespace Core;

public sealed partial class UserData
{
    /// <summary>Asks before a mission whether to fetch what it needs and is not here.</summary>
    /// <param name="origin">Where the mission was chosen.</param>
    /// <param name="declined">Happens with a no.</param>
    /// <returns>False if nothing is missing, and nothing was asked.</returns>
    public bool ShowLazyDLCMessageBox(uint missionID, NavigateTo origin, Action? declined = null)
    {
        var missing = GenerateLazyDownLoadList(missionID);
        if (missing.Count == 0) return false;
        ShowLazyDLCMessageBox(missing, origin, declined);
        return true;
    }

    /// <summary>Asks whether to fetch some archives. With a yes the way leads there by the download.</summary>
    public void ShowLazyDLCMessageBox(IReadOnlyList<DownloadInfo> lazyDownloadList, NavigateTo origin, Action? declined = null)
    {
        string size = GameUtilities.GetSizeText((ulong)lazyDownloadList.Sum(static archive => archive.Size));
        MessageBox.ShowOkCancelImage(Text("#ADDITIONAL_DLC_REQUIRED_TITLE"), Text("#ADDITIONAL_DLC_REQUIRED", size), pressed =>
        {
            if (pressed != Ok)
            {
                declined?.Invoke();
                return;
            }
            DownloadList = [.. lazyDownloadList];
            App.EventSystem.Broadcast(ConstEvents.Home_NeedLazyDLC, this, origin.Preparation());
        });
    }
}
