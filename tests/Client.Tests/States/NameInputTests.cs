using AppStates;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class NameInputTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();

    public NameInputTests()
    {
        game.AddRoot();
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        DefaultCallback.Install();
        App.StateManager.GoToState<NameInputAppState>();
        game.Frame();
    }

    public void Dispose() => game.Dispose();

    Button Enter => ControlFinder.Find(game.Scene, "EnterButton")!.Get<Button>()!;
    TextField Field => ControlFinder.Find(game.Scene, "Name")!.Get<TextField>()!;

    [Fact]
    public void ARefusedNameMustBeChangedFirst()
    {
        Assert.False(Enter.Interactable);
        server.On<ChangeName>(_ => NETWORKCONSTANTS.NOT_AVAILABLE_NAME);
        Field.Text = "Kim";
        Enter.Click();
        game.Frame();
        Assert.Equal(1, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Error));
        Assert.False(Enter.Interactable);
        Field.Text = "Kimi";
        Assert.True(Enter.Interactable);
    }

    [Fact]
    public void AnAcceptedOneIsThePlayersFromNowOn()
    {
        server.On<ChangeName>(message => new ResponseChangeNameT { Name = message.Request.NewName });
        game.Input.Type("Kim");
        game.Frame();
        game.Input.PressKey(Key.Enter);
        game.Frame();
        Assert.Equal("Kim", App.UserData.AccountLogin.DisplayName);
        Assert.False(App.StateManager.IsInState<NameInputAppState>());
    }
}
