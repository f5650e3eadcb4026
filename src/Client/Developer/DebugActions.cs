using AppStates;
using static Core.UI.MessageBox;

namespace Vorsk.Client;

/// <summary>Does what developers choose in their menu.</summary>
public sealed class DebugActions
{
    const string Title = "DEBUG";

    /// <summary>Those that the server answers.</summary>
    static readonly Dictionary<DebugOptions, Func<MessageBase>> cheats = new()
    {
        [DebugOptions.Add_Diamond] = static () => new DebugAddDiamond(),
        [DebugOptions.Add_Gold] = static () => new DebugAddGold(),
        [DebugOptions.Add_Player_Level] = static () => new DebugAddPlayerLevel(),
        [DebugOptions.Debug_Login_Bonus] = static () => new DebugLoginBonus(),
        [DebugOptions.Debug_Add_MileStone] = static () => new DebugAddMileStone(),
    };

    /// <summary>The steps with which the lessons begin anew.</summary>
    static readonly Dictionary<DebugOptions, TutorialComponents> lessons = new()
    {
        [DebugOptions.Reset_Tutorial_From_Start] = TutorialComponents.MISSION_T0_WAIT_FOR_BATTLE_START,
        [DebugOptions.Reset_Tutorial_After_First_Battle] = TutorialComponents.MISSION_T1_PREDIALOGUE_BEGIN,
        [DebugOptions.Reset_Tutorial_From_Team_Management] = TutorialComponents.TEAM_MANAGEMENT_WAIT_FOR_HOME,
        [DebugOptions.Reset_Tutorial_From_Shop] = TutorialComponents.GACHA_BOX_WAIT_FOR_HOME,
        [DebugOptions.Reset_Tutorial_Select_First_Story] = TutorialComponents.ENTERFIRSTMISSION_WAIT_FOR_HOME,
    };

    readonly HashSet<DebugOptions> underWay = [];

    public static DebugActions Instance => SingleInstances.Get<DebugActions>();

    static bool IsLoggedIn => UserData.ConnectServer && NetworkManager.Instance.Token.Length > 0;

    /// <summary>Nobody answers cheats before the player has logged in, nor in a game without a server.</summary>
    public bool CanDo(DebugOptions option) =>
        IsLoggedIn || !cheats.ContainsKey(option) && option is not (DebugOptions.Add_Items or DebugOptions.Unlock_Mission);

    public void Do(DebugOptions option)
    {
        EventSystem.Instance?.Broadcast(ConstEvents.Debug_DebugOptionClick, DebugOverlay.Instance, option.ToString());
        if (cheats.TryGetValue(option, out var make)) Cheat(option, make);
        else if (lessons.TryGetValue(option, out var step)) ResetLessons(step);
        else DoHere(option);
    }

    static void DoHere(DebugOptions option)
    {
        switch (option)
        {
            case DebugOptions.Show_Version_Popup: ShowOk("APP VERSION", NetworkManager.Instance.AppVersionDetails); break;
            case DebugOptions.Toggle_Skip_Tutorial_Dialog: ToggleSkipOffer(); break;
            case DebugOptions.Reset_Account_Login: ResetAccount(); break;
            case DebugOptions.Add_Items: CoreUI.Show<GetItemOverlayPage>(); break;
            case DebugOptions.Unlock_All_Level_Gate_Features: UnlockFeatures(); break;
            case DebugOptions.Unlock_Mission: CoreUI.Show<UnLockMissionOverlayPage>(); break;
            case DebugOptions.Guests: CallGuests(); break;
            case DebugOptions.Toggle_Debug_log: ToggleLog(); break;
        }
    }

    /// <summary>One that is still under way isn't asked for again.</summary>
    void Cheat(DebugOptions option, Func<MessageBase> make)
    {
        if (!underWay.Add(option)) return;
        var message = make();
        message.OnEnded += () => underWay.Remove(option);
        message.Send();
    }

    static void ToggleSkipOffer()
    {
        App.UserData.UseSkipTutorialDialog ^= true;
        ShowOk(Title, $"Use Tutorial Skip: {(App.UserData.UseSkipTutorialDialog ? "ON" : "OFF")}!");
    }

    static void ResetLessons(TutorialComponents step)
    {
        if (StateManager.Instance?.IsInState<TitleAppState>() != true)
        {
            ShowOk(Title, "You can only use this at the title page!");
            return;
        }
        App.UserData.ForgetLessons();
        App.UserData.Tutorial.Delete(App.Config.TutorialSaveDataFileName);
        App.Tutor.DebugResetTo(step.ToString());
        bool fromBeginning = step == TutorialComponents.MISSION_T0_WAIT_FOR_BATTLE_START;
        ShowOk(Title, $"Tutorial is now restart to {(fromBeginning ? "BEGINNING" : step)}!");
    }

    static void ResetAccount()
    {
        if (App.UserData.AccountLogin.UserID == 0 || !IsLoggedIn) ShowOk(Title, "You can only use this while logged in!");
        else ShowYesNo(Title, "Forget this player? Nothing leads back to him.", static pressed =>
        {
            if (pressed == Buttons.Yes) Unbind(App.UserData.AccountLogin);
        });
    }

    static void Unbind(AccountLoginData account) => new Questions().Ask(new UnbindAccount(), _ =>
    {
        account.SetDefault();
        account.Delete(App.Config.AccountRegistrationFileName);
        ShowOk(Title, "Account has been unbinded!");
    });

    static void CallGuests()
    {
        if (PartyManager.Instance.ClientPartyInfo is { IsStarted: false } party) GuestThread.Fill(party);
        else ShowOk(Title, "You can only use this in the lobby of a party!");
    }

    static void UnlockFeatures()
    {
        App.UserData.UnlockAllFeatures = true;
        (MainUI.Instance?.CurrentScreen as HomeUI)?.CheckUnlockFeatures();
    }

    static void ToggleLog()
    {
        Log.On = !Log.On;
        ShowOk("", $"The debug logger is now {Log.On}");
    }
}
