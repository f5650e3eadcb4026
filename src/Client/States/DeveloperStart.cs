using System.Collections;

namespace AppStates;

/// <summary>Opens the stored account for a developer who enters home without the title.</summary>
public static class DeveloperStart
{
    /// <summary>A step for routines; nothing to do in the game itself.</summary>
    public static IEnumerator Main()
    {
        if (!App.IsDebugEditingMode) yield break;
        var user = App.UserData;
        if (!(UserData.ConnectServer ? user.LoadFromLocal() : user.LoadOfflineDebug()))
        {
            MessageBox.ShowYesNo(LocalizationManager.Text("#MBOX_HEADER_ERROR"), LocalizationManager.Text("#MBOX_MSG_DISKACCESSERROR"));
            yield break;
        }
        if (user.AccountLogin.DeviceID.Length == 0) user.AccountLogin.DeviceID = MachineKey.Current.DeviceIdFor(NetworkManager.Instance.VortlEnvironment?.EnvironmentId ?? "");
        if (!UserData.ConnectServer) Log.Info("Offline Mode");
        else if (user.AccountLogin.Token.Length == 0) Log.Info("No token! You need to register from Entry Point.");
        else NetworkManager.Instance.Token = user.AccountLogin.Token;
    }
}
