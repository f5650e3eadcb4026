using net.tamrel.vorsk.schema.user;
using static Vorsk.Client.LocalizationManager;

namespace Core;

/// <summary>All that the game knows about the player and what he is doing. A restart begins with a new one.</summary>
public sealed partial class UserData
{
    /// <summary>The keys of what could not be done when files were last read or written.</summary>
    string[] faults = [];

    /// <summary>Otherwise he is nobody, and isn't saved in place of this machine's player.</summary>
    bool isLoaded;

    /// <summary>False in a game without a server, where everything stays on this machine.</summary>
    public static bool ConnectServer => NetworkManager.Instance.FindServer is not null;

    /// <summary>Developers can open what a player must reach first.</summary>
    public bool UnlockAllFeatures { get; set; }

    /// <summary>Developers can be asked whether to leave out the lessons.</summary>
    public bool UseSkipTutorialDialog { get; set; }

    public AccountLoginData AccountLogin { get; } = new();
    public GameSaveData Game { get; } = new();
    public TutorialSaveData Tutorial { get; private set; } = new();

    /// <summary>Takes over all that the server tells of the player at once.</summary>
    public void UpdateMyInfo(ResponseMyInfoT info)
    {
        // Who hears of the change shows the name too.
        AccountLogin.DisplayName = info.Name ?? "";
        Game.MyInfo.UpdateMyInfo(info);
        Tutorial.Update(info.Checkpoint, info.FlowVersion, info.IsFinished);
    }

    /// <summary>Lessons can begin again, also for a player who has finished them.</summary>
    public void ForgetLessons() => Tutorial = new();

    /// <summary>Tells the player why files could not be used, after a loading or saving that has failed.</summary>
    public string DiskTrouble => string.Join(' ', [.. faults.Select(static key => Text(key)), Text("#MBOX_MSG_DISKACCESSERROR")]);

    /// <summary>Loads what this machine keeps of the player; without a server that is everything.</summary>
    /// <returns>False if there is something that can't be read.</returns>
    public bool Load() => ConnectServer ? LoadFromLocal() : LoadOfflineDebug();

    /// <returns>Whether all that <see cref="Load"/> reads has reached the disk.</returns>
    public bool Save() => ConnectServer ? SaveToLocal() : SaveOfflineDebug();

    /// <returns>False if there is a stored log-in that can't be read.</returns>
    public bool LoadFromLocal() => Note(LoadAccount());

    /// <summary>Writes nothing in a battle without the game around it, which loads nobody.</summary>
    /// <returns>False if the disk refused it.</returns>
    public bool SaveToLocal() => Note(SaveAccount());

    /// <summary>Also loads what the server keeps for others.</summary>
    public bool LoadOfflineDebug() =>
        Note(LoadAccount(), (Tutorial.Load(App.Config.TutorialSaveDataFileName), "#MBOX_MSG_LOADTUTORIALSAVEDATA_ERROR"));

    /// <summary>Also saves what the server keeps for others.</summary>
    public bool SaveOfflineDebug() =>
        Note(SaveAccount(), (Tutorial.Save(App.Config.TutorialSaveDataFileName), "#MBOX_MSG_SAVETUTORIALSAVEDATA_ERROR"));

    /// <summary>Forgets the player on this machine.</summary>
    public void Delete()
    {
        AccountLogin.Delete(App.Config.AccountRegistrationFileName);
        Tutorial.Delete(App.Config.TutorialSaveDataFileName);
    }

    (bool IsDone, string Fault) LoadAccount()
    {
        bool isRead = AccountLogin.Load(App.Config.AccountRegistrationFileName);
        // Whoever was loaded before is still known.
        isLoaded |= isRead;
        return (isRead, "#MBOX_MSG_LOADACCOUNTSAVEDATA_ERROR");
    }

    (bool IsDone, string Fault) SaveAccount() =>
        (!isLoaded || AccountLogin.Save(App.Config.AccountRegistrationFileName), "#MBOX_MSG_SAVEACCOUNTSAVEDATA_ERROR");

    /// <returns>Whether all was done.</returns>
    bool Note(params IEnumerable<(bool IsDone, string Fault)> files)
    {
        faults = [.. files.Where(static file => !file.IsDone).Select(static file => file.Fault)];
        return faults.Length == 0;
    }
}
