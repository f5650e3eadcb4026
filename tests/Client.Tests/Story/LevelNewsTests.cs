namespace Vorsk.Client.Tests;

public sealed class LevelNewsTests : IDisposable
{
    readonly ClientFixture game = new();

    public LevelNewsTests() => game.AddRoot();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 4, false)]
    [InlineData(4, 4, false)]
    [InlineData(9, 4, false)]
    [InlineData(4, 5, true)]
    public void EachRiseIsToldOnce(uint told, int now, bool isNews)
    {
        ClientFixture.ConnectServer();
        App.UserData.AccountLogin.CurrentLevel = told;
        App.Player.UpdateMyInfo(new() { Level = now });
        Assert.Equal((isNews, (uint)now), (LevelNews.Take(), App.UserData.AccountLogin.CurrentLevel));
        Assert.False(LevelNews.Take());
    }

    /// <summary>There he has the first level, and his own one when he comes back.</summary>
    [Fact]
    public void AGameWithoutAServerKeepsWhatThePlayerWasToldOf()
    {
        App.UserData.AccountLogin.CurrentLevel = 7;
        App.Player.UpdateMyInfo(new() { Level = 1 });
        Assert.Equal((false, 7u), (LevelNews.Take(), App.UserData.AccountLogin.CurrentLevel));
    }
}
