using AppStates;
using net.tamrel.vorsk.schema;

namespace Vorsk.Client.Tests;

public sealed class LogInTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();

    public LogInTests()
    {
        game.AddRoot();
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        DefaultCallback.Install();
        App.UserData.AccountLogin.DeviceID = "machine";
        server.On<Register>(register => new ResponseRegisterT { UserId = 7, Token = register.Request.DeviceId });
        server.On<LoginSocial>(login => login.Request.AccessToken == "expired" ? NETWORKCONSTANTS.EXPIRED_ACCESS_TOKEN_SOCIAL
            : new ResponseLoginFacebookT { UserId = 8, Token = login.Request.AccessToken });
        // The account itself is another matter.
        server.On<HomeInfoMessage>(_ => NETWORKCONSTANTS.SERVER_IS_IN_MAINTENANCE);
        CoreUI.Show<TitleMenuPage>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void WithOneWayInNobodyIsAsked()
    {
        App.StateManager.GoToState<LogInAppState>();
        Assert.Equal((7ul, "machine"), (App.UserData.AccountLogin.UserID, App.UserData.AccountLogin.Token));
        Assert.True(App.StateManager.IsInState<AccountRegistrationCheckAppState>());
    }

    [Theory]
    [InlineData("PlayNow", 7)]
    [InlineData("Social", 8)]
    public void WithTwoThePlayerChooses(string button, ulong player)
    {
        SingleInstances.Set<ISocialNetwork>(new SampleSocialNetwork("proof"));
        App.StateManager.GoToState<LogInAppState>();
        Assert.Empty(server.Asked);
        Press(button);
        Assert.Equal(player, App.UserData.AccountLogin.UserID);
    }

    /// <param name="token">What the network gives, if anything; the server may refuse it.</param>
    [Theory]
    [InlineData(null)]
    [InlineData("expired")]
    public void AfterARefusalTheWaysInAreOfferedAgain(string? token)
    {
        SingleInstances.Set<ISocialNetwork>(new SampleSocialNetwork(token));
        App.StateManager.GoToState<LogInAppState>();
        Press("Social");
        Assert.Null(ControlFinder.Find(game.Scene, "PlayNow"));
        AnswerBox();
        Press("PlayNow");
        Assert.Equal((7ul, ""), (App.UserData.AccountLogin.UserID, App.UserData.AccountLogin.SocialLoginID));
    }

    /// <summary>An older window may be closed only now, and others answer twice.</summary>
    [Fact]
    public void OnlyTheWindowThatWasOpenedLastIsHeardAndOnce()
    {
        var network = new SlowSocialNetwork();
        SingleInstances.Set<ISocialNetwork>(network);
        network.GetReady();
        for (int i = 0; i < 2; i++)
        {
            App.StateManager.GoToState<LogInAppState>();
            Press("Social");
        }
        network.Windows[0](null);
        server.Holds = true;
        for (int i = 0; i < 2; i++) network.Windows[1]("proof");
        Assert.Equal((1, 0), (server.Asked.Count, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Error)));
    }

    [Theory]
    [InlineData(SystemLanguage.Unknown, SystemLanguage.English)]
    [InlineData(SystemLanguage.Vietnamese, SystemLanguage.Vietnamese)]
    public void TheGameSpeaksEnglishUntilAnotherLanguageIsChosen(SystemLanguage chosen, SystemLanguage spoken)
    {
        System.Globalization.CultureInfo.CurrentUICulture = new("th");
        App.UserData.AccountLogin.Language = chosen;
        App.UserData.SaveToLocal();
        App.StateManager.GoToState<DeviceCheckLanguageSettingAppState>();
        Assert.Equal((spoken, spoken),
            (App.UserData.AccountLogin.Language, LocalizationManager.Instance.GetCurrentLanguageInfo().SystemLanguage));
    }

    /// <summary>Another program may keep the file to itself for a moment.</summary>
    [Fact]
    public void ALogInThatCannotBeReadIsToldOfAndKept()
    {
        App.UserData.AccountLogin.Language = SystemLanguage.Vietnamese;
        App.UserData.SaveToLocal();
        SingleInstances.Remove<UserData>();
        using (File.Open(DataFolder.Get("login.savedata"), FileMode.Open, FileAccess.Read, FileShare.None))
            App.StateManager.GoToState<DeviceCheckLanguageSettingAppState>();
        Assert.True(App.StateManager.IsInState<DeviceCheckLanguageSettingAppState>());
        AnswerBox();
        Assert.Equal((true, SystemLanguage.Vietnamese),
            (App.StateManager.IsInState<TitleAppState>(), App.UserData.AccountLogin.Language));
    }

    /// <summary>The next state reads it again, and would lead back here.</summary>
    [Fact]
    public void ALogInThatCannotBeSavedIsToldOfBeforeTheGameGoesOn()
    {
        string file = DataFolder.Get("login.savedata");
        Directory.CreateDirectory(file);
        App.StateManager.GoToState<LogInAppState>();
        Assert.True(App.StateManager.IsInState<LogInAppState>());
        Directory.Delete(file);
        AnswerBox();
        Assert.True(App.StateManager.IsInState<AccountRegistrationCheckAppState>());
        Assert.Single(server.Asked.OfType<Register>());
        Assert.True(File.Exists(file));
    }

    [Fact]
    public void NoWindowOpensForAPlayerWhoHasGoneElsewhere()
    {
        var network = new SlowSocialNetwork();
        SingleInstances.Set<ISocialNetwork>(network);
        App.StateManager.GoToState<LogInAppState>();
        Press("Social");
        App.StateManager.GoToState<LogoAppState>();
        network.GetReady();
        Assert.Empty(network.Windows);
    }

    [Fact]
    public void TermsMustBeReadFirst()
    {
        SingleInstances.Set(new AppConfig { UrlTermsOfUse = "terms" });
        App.StateManager.GoToState<LogInAppState>();
        Press("EnterButton");
        Assert.Empty(server.Asked);
        ControlFinder.Find(game.Scene, "ToggleReadTerms")!.Get<Toggle>()!.IsOn = true;
        Press("EnterButton");
        Assert.Equal(7ul, App.UserData.AccountLogin.UserID);
    }

    void AnswerBox()
    {
        game.Frame();
        App.UI.TopmostPage!.GetInChildren<Button>()!.Click();
        game.Frame();
    }

    void Press(string name)
    {
        game.Frame();
        ControlFinder.Find(game.Scene, name)!.Get<Button>()!.Click();
        game.Frame();
    }
}
