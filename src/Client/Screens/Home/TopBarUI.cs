namespace Vorsk.Client;

/// <summary>The bar over home's screens: who the player is, or the way back, and what he owns.</summary>
public sealed class TopBarUI : InterfaceComponent
{
    /// <summary>Seconds after which the server gives a unit of energy.</summary>
    const float FullEnergyTimer = 300;

    /// <summary>Seconds to the next look where nobody knows when the server last counted.</summary>
    const float ShortWait = 15;

    readonly Questions questions = new();

    [Child] readonly SceneObject back = null!;
    [Child] readonly SceneObject player = null!;
    [Child] readonly SceneObject besideTabs = null!;
    [Child] readonly Button backButton = null!;
    [Child] readonly Label title = null!;
    [Child("Player/Column/Name")] readonly Label playerName = null!;
    [Child("Player/Column/Vip")] readonly Label vipLevel = null!;
    [Child] readonly SceneObject nextEnergy = null!;
    [Child("NextEnergy/Time")] readonly Label nextEnergyTime = null!;
    [Child] readonly PurseAmount energy = null!;
    [Child("Energy/Share")] readonly Slider energyShare = null!;
    [Child] readonly PurseAmount gold = null!;
    [Child] readonly PurseAmount diamonds = null!;
    [Child("Energy/More")] readonly Button moreStamina = null!;
    [Child("Gold/More")] readonly Button moreCoins = null!;
    [Child("Diamonds/More")] readonly Button moreDiamonds = null!;
    [Child] readonly Button settings = null!;
    Label? level;
    Image? experience;

    /// <summary>In the server's time, which doesn't stand still while the machine sleeps.</summary>
    DateTime nextUpdate;

    /// <summary>Events carry these numbers.</summary>
    public enum TopBarButtons { Back, Settings, Stamina, Coin, Diamond }

    /// <summary>The ring with the player's level.</summary>
    public SceneObject? LevelPanel { get; set; }

    static PlayerInfo Info => App.Player;

    double SecondsLeft => (nextUpdate - ServerClock.Now).TotalSeconds;

    /// <summary>Differs once something has changed. A free name is no change that is heard of.</summary>
    static (int Heard, string Name) Changes => (NetworkManager.Instance.ChangesHeard, App.UserData.AccountLogin.DisplayName);

    /// <param name="screen">What stands beside the arrow that leads back; null where no way does.</param>
    /// <param name="hasTabs">The tabs are shown as well. In a lying window they take the left edge.</param>
    public void ShowWay(string? screen, bool hasTabs)
    {
        besideTabs.ActiveSelf = hasTabs;
        back.ActiveSelf = screen is not null;
        player.ActiveSelf = screen is null;
        title.Text = screen ?? "";
        MakeRoom();
    }

    /// <summary>Asks the server how the player stands.</summary>
    public void UpdateInfo()
    {
        // It is tried only once. If nobody can be reached, the other request tells of it.
        questions.AskQuietly(new GetServerTime { OnWWWError = null }, time => ServerClock.Instance.Set(time.Server));
        AskForPlayer();
    }

    /// <summary>Asks once more if something has changed meanwhile, since the answer may not know of it.</summary>
    void AskForPlayer()
    {
        var before = Changes;
        questions.AskQuietly(new MyInfo(), answer =>
        {
            if (before == Changes) App.UserData.UpdateMyInfo(answer);
            else AskForPlayer();
        });
    }

    public void UpdatePlayerName(string name) => playerName.Text = name;

    protected override void Created()
    {
        backButton.Clicked += () => Press(TopBarButtons.Back, static () => MainUI.Instance?.Back());
        Lead(settings, TopBarButtons.Settings, "SettingsUI", static () => CoreUI.Show("SettingsUI"));
        Lead(moreStamina, TopBarButtons.Stamina, "ShopUI", static () => GetMore.ShowShop(ShopTarget.Energy));
        Lead(moreCoins, TopBarButtons.Coin, "ShopUI", static () => GetMore.ShowShop(ShopTarget.Gold));
        Lead(moreDiamonds, TopBarButtons.Diamond, "ShopUI", static () => GetMore.ShowShop(ShopTarget.Diamonds));
    }

    protected override void Started()
    {
        level = LevelPanel?.Find("Text")?.Get<Label>();
        experience = LevelPanel?.Find("Ring")?.Get<Image>();
        Info.ProcessInfoChange += UpdatePlayerInfo;
        UpdatePlayerInfo();
        UpdateInfo();
        this.Every(1, UpdateEnergy, first: 1);
    }

    protected override void Update() => MakeRoom();

    /// <summary>The ring goes where the arrow comes, unless it stands above the tabs of a lying window.</summary>
    void MakeRoom() =>
        LevelPanel?.ActiveSelf = player.ActiveSelf || besideTabs.ActiveSelf && !Interface.IsUpright;

    protected override void Removed()
    {
        questions.Close();
        Info.ProcessInfoChange -= UpdatePlayerInfo;
    }

    void Lead(Button button, TopBarButtons kind, string page, Action open)
    {
        button.Interactable = CoreUI.Instance?.HasPage(page) == true;
        button.Clicked += () => Press(kind, open);
    }

    void Press(TopBarButtons button, Action action)
    {
        EventSystem.Instance?.Broadcast(ConstEvents.Home_TopBarButtonPressed, this, button);
        action();
    }

    void UpdatePlayerInfo()
    {
        UpdatePlayerName(App.UserData.AccountLogin.DisplayName);
        // The server knows no player who has paid for a rank.
        vipLevel.Object.ActiveSelf = false;
        level?.Text = $"{Info.Level}";
        experience?.FillAmount = PlayerLevels.Share(App.Tables, Info.Level, Info.Exp);
        energy.Show(Info.Energy, $"/{Info.EnergyCap}");
        energyShare.Value = Info.EnergyCap > 0 ? Info.Energy / (float)Info.EnergyCap : 1;
        gold.Show(Info.Gold);
        diamonds.Show(Info.Gem);
        double since = (ServerClock.Now - TimeUtil.FromEpochMillis(Info.LastUpdateEnergy)).TotalSeconds;
        nextUpdate = ServerClock.Now.AddSeconds(since is >= 0 and <= FullEnergyTimer ? FullEnergyTimer - since : ShortWait);
        ShowWait();
    }

    /// <summary>Tells when the next unit comes.</summary>
    void ShowWait()
    {
        nextEnergy.ActiveSelf = Info.Energy < Info.EnergyCap;
        nextEnergyTime.Text = $"{TimeSpan.FromSeconds(Math.Max(0, SecondsLeft)):m\\:ss}";
    }

    /// <summary>Energy grows at the server. A player who has all of it waits for none.</summary>
    void UpdateEnergy()
    {
        ShowWait();
        // More is left only where somebody has set the clock back.
        if (Info.Energy >= Info.EnergyCap || SecondsLeft is > 0 and <= FullEnergyTimer) return;
        nextUpdate = ServerClock.Now.AddSeconds(FullEnergyTimer);
        UpdateInfo();
    }
}
