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
        NetworkManager.Instance.FindServer = static () => throw new InvalidOperationException();
        NetworkManager.Instance.Token = "somebody";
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

    void PressF10() => game.Type(Key.F10);
}
