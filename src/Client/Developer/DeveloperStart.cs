using System.Collections;
using Tamrel.Network;

namespace AppStates;

/// <summary>Opens the stored account for a developer who enters home without the title.</summary>
public static class DeveloperStart
{
    static NetworkManager Network => NetworkManager.Instance;

    /// <summary>A step for routines; nothing to do in the game itself.</summary>
    public static IEnumerator Main()
    {
        if (!App.IsDebugEditingMode) yield break;
        yield return ClientMstDataManager.Instance.InitLoading();
        bool isOpen = false;
        yield return OpenAccount(() => isOpen = true);
        if (!isOpen) yield break;
        var user = App.UserData;
        if (!UserData.ConnectServer) Log.Info("Offline Mode");
        else if (user.AccountLogin.Token.Length == 0)
        {
            Log.Info("No token! You need to register from Entry Point.");
            DefaultCallback.ForceRestart();
            yield break;
        }
        yield return LearnOfPlayer(user);
    }

    /// <summary>Finds the server and the account that is stored here, where no title has done that.</summary>
    /// <param name="done">Isn't called if the disk can't be read.</param>
    public static IEnumerator OpenAccount(Action done)
    {
        DefaultCallback.Install();
        (Network.AppVersion, Network.Platform) = (BuildInfo.Current.Version, NetworkManager.PlatformType.Android);
        if (Network.FindServer is { } find)
        {
            var search = find();
            yield return search;
            Network.Connect(search.Result);
        }
        var user = App.UserData;
        if (!user.Load())
        {
            MessageBox.ShowYesNo(LocalizationManager.Text("#MBOX_HEADER_ERROR"), user.DiskTrouble);
            yield break;
        }
        if (user.AccountLogin.DeviceID.Length == 0)
            user.AccountLogin.DeviceID = MachineKey.Current.DeviceIdFor(Network.VortlEnvironment?.EnvironmentId ?? "");
        Network.Token = user.AccountLogin.Token;
        done();
    }

    /// <summary>Home needs to know him from its first moment on.</summary>
    static IEnumerator LearnOfPlayer(UserData user)
    {
        user.Game.InitPlayerInfo();
        yield return Ask(new HomeInfoMessage(), static home => Network.ConnectorWebsocketIP = home.ConnectorServer ?? "");
        yield return Ask(new MyInfo(), user.UpdateMyInfo);
        yield return Ask(new GetInventory(), App.Player.UpdateInventory);
        yield return Ask(new GetCompactHeroList(), Heroes.Instance.UpdateHeroList);
    }

    static IEnumerator Ask<T>(Message<T> message, Action<T> then) where T : class
    {
        message.OnResponse += then;
        return message.Main();
    }
}
