using net.tamrel.vorsk.schema.user;

namespace Core;

/// <summary>All that the game knows about the player and what he is doing. A restart begins with a new one.</summary>
public sealed partial class UserData
{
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
        Game.MyInfo.UpdateMyInfo(info);
        AccountLogin.DisplayName = info.Name ?? "";
        Tutorial.Update(info.Checkpoint, info.FlowVersion, info.IsFinished);
    }

    /// <summary>Lessons can begin again, also for a player who has finished them.</summary>
    public void ForgetLessons() => Tutorial = new();

    /// <returns>False if there is a stored log-in that can't be read.</returns>
    public bool LoadFromLocal() => AccountLogin.Load(App.Config.AccountRegistrationFileName);

    /// <returns>Whether it reached the disk.</returns>
    public bool SaveToLocal() => AccountLogin.Save(App.Config.AccountRegistrationFileName);

    /// <summary>Also loads what the server keeps for others.</summary>
    public bool LoadOfflineDebug() => LoadFromLocal() & Tutorial.Load(App.Config.TutorialSaveDataFileName);

    /// <summary>Also saves what the server keeps for others.</summary>
    public bool SaveOfflineDebug() => SaveToLocal() & Tutorial.Save(App.Config.TutorialSaveDataFileName);

    /// <summary>Forgets the player on this machine.</summary>
    public void Delete()
    {
        AccountLogin.Delete(App.Config.AccountRegistrationFileName);
        Tutorial.Delete(App.Config.TutorialSaveDataFileName);
    }
}
