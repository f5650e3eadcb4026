namespace Vorsk.Client.Tests;

public sealed class CoopSceneTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void DevelopersTryBattlesOfSeveralPlayersInASceneOfTheirOwn()
    {
        game.AddRoot();
        MainUI.ShowCoopScreen();
        game.Frames(2);
        Assert.NotNull(game.Scene.Get<DebugMultiplayerUI>());
    }
}
