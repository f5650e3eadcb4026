namespace Vorsk.Client.Tests;

public sealed class DeveloperMenuTests : IDisposable
{
    readonly PageFixture game = new();

    public DeveloperMenuTests() => DeveloperMode.Begin(game.Scene, hasPages: true);

    public void Dispose() => game.Dispose();

    [Fact]
    public void F10OpensTheMenuClosesItAndBringsItBackWhereItWasHidden()
    {
        PressF10();
        Assert.True(game.Sees("Hide Debug Button"));
        PressF10();
        Assert.False(game.Sees("Hide Debug Button"));
        PressF10();
        game.Press("Hide Debug Button");
        Assert.False(game.Sees("DebugButton"));
        PressF10();
        Assert.Equal((true, false), (game.Sees("DebugButton"), game.Sees("Hide Debug Button")));
    }

    [Fact]
    public void CheatsNeedAServerAndEachIsAskedForOnceAtATime()
    {
        PressF10();
        Assert.False(game.CanPress("Add Gold"));
        PressF10();
        LogIn();
        game.Server.On<DebugAddGold>(static _ => Array.Empty<byte>());
        game.Server.Holds = true;
        for (int i = 0; i < 2; i++)
        {
            PressF10();
            game.Press("Add Gold");
        }
        Assert.Equal(9999999, Assert.IsType<DebugAddGold>(Assert.Single(game.Server.Asked)).Request.Quantity);
        game.Server.LetGo();
        PressF10();
        game.Press("Add Gold");
        Assert.Equal(2, game.Server.Asked.Count);
    }

    [Fact]
    public void APlayerIsForgottenOnlyIfTheDeveloperSaysSo()
    {
        LogIn();
        App.UserData.AccountLogin.UserID = 7;
        game.Server.On<UnbindAccount>(static _ => Array.Empty<byte>());
        foreach (var (button, left) in new[] { (1, 7ul), (0, 0ul) })
        {
            PressF10();
            game.Press("Reset Account Login");
            game.Answer(button);
            Assert.Equal(left, App.UserData.AccountLogin.UserID);
        }
    }

    [Fact]
    public void EveryToolHasAPageThatOpensAndCloses()
    {
        foreach (var tool in DeveloperTools.All)
        {
            for (int i = 0; i < 2; i++)
            {
                PressF10();
                game.Press(tool.Name);
                Assert.Equal(i == 0, CoreUI.Instance!.ContainsPage(tool.Page, CoreUI.Layers.Debug));
            }
        }
    }

    static void LogIn()
    {
        ClientFixture.ConnectServer();
        NetworkManager.Instance.Token = "somebody";
    }

    void PressF10() => game.Type(Key.F10);
}
