using Core.UI;

namespace Vorsk.Together.Tests;

/// <summary>
/// Somebody who plays the whole game without a window: he presses buttons by their names, and says yes to whatever he is asked.
/// </summary>
sealed class Visitor
{
    const long Food = 800003, Shards = 300_000, Reward = 510;

    /// <summary>Everybody waits for the slowest one. Seconds of the common time.</summary>
    const double Patience = 240;

    readonly Client client;
    readonly List<string> answered = [];

    /// <summary>Before the battle.</summary>
    long gold, energy;

    /// <summary>Comes home with a new account and a hero who has been raised.</summary>
    /// <param name="rank">Of the hero, who is as strong as it lets him be.</param>
    public Visitor(Client client, string name, uint hero, int rank = 3)
    {
        this.client = client;
        var network = NetworkManager.Instance;
        network.FindServer = () => Task.FromResult(network.Link!);
        Scene.Load("scenes/Root");
        client.Frame();
        App.Config.TutorialConfig = null;
        Press("Title/Start");
        Until(() => MainUI.Instance?.CurrentScreen is HomeUI && ConnectorManager.Instance.IsReady, "home");
        Ask(new ChangeName(name));
        Ask(new DebugAddPlayerLevel(20));
        Ask(new DebugAddGold());
        Ask(new DebugAddItem([(Shards + hero, 1000), (Food, 1000)]));
        for (int reached = 1; reached < rank; reached++) Ask(new HeroRankUp(hero));
        Ask(new HeroLevel(hero, [(Food, 1000)]));
    }

    public long Id => (long)App.UserData.AccountLogin.UserID;

    public Scene Scene => client.Game.Scene;

    static MessageBoxOverlayPage? Box => CoreUI.Instance?.TopmostPage?.Get<MessageBoxOverlayPage>();

    public void Ask<T>(Message<T> message, Action<T>? then = null) where T : class
    {
        if (then is not null) message.OnResponse += answer => then(answer);
        message.Send();
        client.Until(() => !message.IsUnderWay, message.Path);
    }

    public void Until(Func<bool> condition, string what)
    {
        try { client.Until(() => AnswerBox() || condition(), what, Patience); }
        catch (TimeoutException e) { throw new TimeoutException($"{e.Message} {this}", e); }
    }

    /// <returns>False, since whatever is waited for comes later.</returns>
    bool AnswerBox()
    {
        if (Box is not { } box) return false;
        answered.Add(box.Object.Find("Panel/Message")!.Get<Label>()!.Text);
        box.Object.GetInChildren<MessageBoxButtonComponent>()?.OnMessageBoxButtonClick();
        return false;
    }

    /// <summary>Where he is, with whom, and what he was told.</summary>
    public override string ToString()
    {
        var members = PartyManager.Instance.ClientPartyInfo?.Players
            .Select(static member => $"{member.Name} {member.HeroId} {member.IsReady}") ?? [];
        return $"{App.UserData.AccountLogin.DisplayName} is in {MainUI.Instance?.CurrentScreen?.Key} "
            + $"with {string.Join(", ", members)}. {string.Join(" | ", answered)}";
    }

    public void Press(string name)
    {
        Control? found = null;
        Until(() => (found = ControlFinder.Find(Scene, name)?.Get<Control>()) is { Usable: true }
            && MainUI.Instance is not { IsNavigating: true }, name);
        if (found is Toggle tab) tab.IsOn = true;
        else ((Button)found!).Click();
    }

    public void Type(string field, string text) => ControlFinder.Find(Scene, field)!.Get<TextField>()!.Text = text;

    /// <summary>Opens a party against the first villain.</summary>
    /// <returns>Its code.</returns>
    public string GatherParty()
    {
        Press("HomeUI/ShowDown");
        Press("ShowDown/Play");
        Until(() => Scene.Get<ShowDownVillainSelectIconButton>() is not null, "villains");
        ((ShowDownVillainSelectionUI)MainUI.Instance!.CurrentScreen!).OnModeButtonClicked((int)ShowDownMode.Multiplayer);
        Press("ShowDownVillainSelectionUI/NextButton");
        Until(() => PartyManager.Instance.ClientPartyInfo is not null, "a party");
        return PartyManager.Instance.ClientPartyInfo!.PartyId;
    }

    public void JoinParty(string code)
    {
        Press("JoinGame/Button");
        Type("JoinGamePopUp/SearchText", code.ToLowerInvariant());
        Until(() => ConnectorManager.Instance.IsReady, "the connection");
        Press("JoinGamePopUp/JoinButton");
    }

    /// <summary>Brings a hero into the party, and is ready. The host begins the battle.</summary>
    public void Start(uint hero, bool isHost)
    {
        Bring(hero);
        (gold, energy) = (App.Player.Gold, App.Player.Energy);
        Press($"ShowDownBattlePrepUI/{(isHost ? "BattleButton" : "ReadyButton")}");
    }

    /// <summary>Home shows it by itself when the others have won.</summary>
    public void HearOfReward() => Until(() => App.Player.Gold != gold, "news of the reward");

    /// <summary>Everybody is paid once, when the server's battle is over.</summary>
    /// <param name="paid">The host alone pays energy.</param>
    public void ExpectReward(int paid)
    {
        Until(() =>
        {
            Ask(new MyInfo(), App.UserData.UpdateMyInfo);
            return App.Player.Gold != gold;
        }, "the reward");
        Assert.Equal((gold + Reward, energy - paid), (App.Player.Gold, App.Player.Energy));
    }

    /// <summary>Brings a hero into the party, and waits until it is full and nobody else has the same one.</summary>
    void Bring(uint hero)
    {
        Until(() => PartyManager.Instance.ClientPartyInfo is not null, "a party");
        // The lobby takes no press while it waits for the server.
        do
        {
            Press($"TeamPanel/Hero{hero}");
            for (int i = 0; i < 30; i++) client.Frame();
        }
        while (PartyManager.Instance.ClientPartyInfo?.GetPlayer(PartyManager.GetMyPlayerId())?.HeroId != hero);
        Until(() => PartyManager.Instance.ClientPartyInfo is { Players: { Count: ClientPartyInfo.MaxPartySize } all } party
            && all.All(member => party.GetHeroIdCount(member.HeroId) == 1), "three heroes");
    }

    /// <summary>Fights until the results are there.</summary>
    public Fighter Fight(bool dozes = false, Standstills? line = null)
    {
        Until(() => ClientManager.Instance is not null, "the battle");
        var fighter = new Fighter(client, (int)Id) { Line = line };
        fighter.Play(() => AnswerBox() || Scene.Get<BattleResultsMenuPage>() is not null || MainUI.Instance is not null, dozes);
        Assert.True(Scene.Get<BattleResultsMenuPage>() is not null, $"{this}");
        fighter.CompareWithServer();
        return fighter;
    }

    /// <summary>It speaks of no pause, as the others fight on, and of no change of heroes. Nobody is to leave them.</summary>
    void ReadMenu()
    {
        ClientManager.Instance!.Hud!.OnSettingButtonClicked();
        Assert.Equal("Menu", ControlFinder.Find(Scene, "SettingMenu/Title/Text")!.Get<Label>()!.Text);
        Assert.Null(ControlFinder.Find(Scene, "SettingMenu/HeroKeys"));
        Assert.Null(ControlFinder.Find(Scene, "SettingMenu/ExitButton"));
        Press("SettingMenu/Resume");
    }

    /// <summary>Fights by hand until the line breaks, reads why the battle is over for him, and is home.</summary>
    public void FightUntilLineBreaks(uint step)
    {
        Until(() => ClientManager.Instance is not null, "the battle");
        var fighter = new Fighter(client, (int)Id) { IsOnAuto = false };
        fighter.Play(() => ClientManager.Instance?.ClientTag > step);
        fighter.CompareWithServer();
        ReadMenu();
        answered.Clear();
        client.LoseConnection();
        Until(() => MainUI.Instance?.CurrentScreen is HomeUI, "home");
        Assert.Equal(["The connection to the battle is lost. Your hero fights on without you. If the others win, you get your reward too."],
            answered);
    }
}
