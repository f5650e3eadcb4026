using AppStates;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class DefaultCallbackTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();
    readonly List<string> opened = [];

    public DefaultCallbackTests()
    {
        game.AddRoot();
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        DefaultCallback.Install();
        var account = App.UserData.AccountLogin;
        (account.DeviceID, account.Token) = ("machine", "secret");
        App.UserData.SaveToLocal();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(NETWORKCONSTANTS.AUTH_FAILED, "Your log-in has run out", "")]
    [InlineData(NETWORKCONSTANTS.AUTH_USER_BANNED, "closed for now", "secret")]
    [InlineData(NETWORKCONSTANTS.FORCE_UPDATE, "NEWS FROM THE SERVER The server has a newer version", "secret")]
    [InlineData(NETWORKCONSTANTS.UNKNOWN_CLIENT_VERSION, "WENT WRONG The server has another version", "secret")]
    [InlineData(NETWORKCONSTANTS.SERVER_IS_IN_MAINTENANCE, "looked after", "secret")]
    [InlineData(NETWORKCONSTANTS.DATA_VERSION_MISSMATCH, "new content", "secret")]
    public void AfterSomeRefusalsTheOnlyWayLeadsToTheBeginning(NETWORKCONSTANTS code, string text, string token)
    {
        server.On<ChangeName>(_ => code);
        new ChangeName("Kim").Send();
        game.Frame();
        Assert.Contains(text, BoxText());
        Assert.Single(Buttons());
        Buttons()[0].Click();
        game.Frame();
        Assert.True(App.StateManager.IsInState<StartAppState>());
        App.UserData.LoadFromLocal();
        Assert.Equal(token, App.UserData.AccountLogin.Token);
    }

    [Theory]
    [InlineData(NETWORKCONSTANTS.NOT_AVAILABLE_NAME, "SOMETHING WENT WRONG That did not work. Somebody else has this name.")]
    [InlineData(NETWORKCONSTANTS.GIFT_CLAIMED, "NOTICE You have taken this gift already.")]
    [InlineData((NETWORKCONSTANTS)255, "##ERROR_META_255")]
    public void AfterOthersThePlayerGoesOn(NETWORKCONSTANTS code, string text)
    {
        server.On<ChangeName>(_ => code);
        new ChangeName("Kim").Send();
        game.Frame();
        Assert.Contains(text, BoxText());
        Buttons()[0].Click();
        game.Frame();
        Assert.Null(App.StateManager.CurrentState);
    }

    /// <summary>As the word that a battle was left, once the next one has begun behind the box.</summary>
    [Fact]
    public void WhatNobodyWantsAnyMoreIsNotSentAgain()
    {
        server.On<ChangeName>(static _ => null);
        ChangeName dropped = new("Kim"), wanted = new("Lou");
        dropped.Send();
        wanted.Send();
        dropped.Cancel();
        game.Frame();
        Buttons()[0].Click();
        Assert.Equal([dropped, wanted, wanted], server.Asked);
    }

    [Fact]
    public void EveryRefusalOfTheServerHasItsWords() => Assert.DoesNotContain(
        Enum.GetValues<NETWORKCONSTANTS>().Except([NETWORKCONSTANTS.SUCCESS])
            .Select(static code => LocalizationManager.Text(DefaultCallback.ErrorCodeToLocalizationKey(code))),
        static text => text.StartsWith('#'));

    [Fact]
    public void ARestartTakesAllPagesAwayAndNobodyWaitsForTheServer()
    {
        server.On<ChangeName>(message => new ResponseChangeNameT { Name = message.Request.NewName });
        server.Holds = true;
        new Questions().Ask(new ChangeName("Kim"), answer => opened.Add(answer.Name));
        game.Frames(5);
        DefaultCallback.ForceRestart();
        game.Frames(2);
        Assert.True(game.Stage.Interface.Pointers.Enabled);
        Assert.Null(App.UI.TopmostPage);
    }

    [Theory]
    [InlineData(0, "close")]
    [InlineData(1)]
    public void WhoWantsToLeaveTheGameIsAskedFirst(int button, params string[] done)
    {
        SingleInstances.Set(new WindowControl(() => opened.Add("close"), () => opened.Add("minimise")));
        App.StateManager.GoToState<HomeAppState>();
        App.EventSystem.Broadcast(ConstEvents.Core_BackPressedOnRoot, this);
        game.Frame();
        Assert.Contains("Your progress is saved.", BoxText());
        Assert.Empty(opened);
        Buttons()[button].Click();
        game.Frame();
        Assert.Equal(done, opened);
        DefaultCallback.ForceToMinimizeApp();
        Assert.Equal([.. done, "minimise"], opened);
    }

    /// <summary>Else the cover could come over the question, and nobody could answer it until the server is found.</summary>
    [Fact]
    public void TheTitleAsksOnlyOnceThePlayerCanStart()
    {
        NetworkManager.Instance.FindServer = static () => new TaskCompletionSource<ServerLink>().Task;
        App.StateManager.GoToState<TitleAppState>();
        game.Until(static () => App.UI.GetCurrentPage(CoreUI.Layers.Overlay) is LoadingOverlayPage);
        App.EventSystem.Broadcast(ConstEvents.Core_BackPressedOnRoot, this);
        Assert.Equal(1, App.UI.GetLayerPageCount(CoreUI.Layers.Overlay));

        NetworkManager.Instance.FindServer = null;
        App.StateManager.GoToState<TitleAppState>();
        game.Until(() => ControlFinder.Find(game.Scene, "Title/Start") is not null);
        App.EventSystem.Broadcast(ConstEvents.Core_BackPressedOnRoot, this);
        Assert.True(App.UI.IsAsking);
    }

    [Fact]
    public void TheWayBackToTheLogoForgetsNothing()
    {
        var player = App.UserData;
        PopupService.ShowGeneralPopup("Settings", "");
        DefaultCallback.ForceToBeginning();
        Assert.True(App.StateManager.IsInState<LogoAppState>());
        Assert.Same(player, App.UserData);
        game.Frames(5);
        Assert.Equal(0, App.UI.GetLayerPageCount(CoreUI.Layers.Overlay));
    }

    static string BoxText()
    {
        var labels = new List<Label>();
        App.UI.TopmostPage!.GetAll(labels);
        return string.Join(" ", labels.Select(label => label.Text));
    }

    static List<Button> Buttons()
    {
        var buttons = new List<Button>();
        App.UI.TopmostPage!.GetAll(buttons);
        return buttons;
    }
}
