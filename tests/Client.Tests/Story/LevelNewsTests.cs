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
        App.UserData.AccountLogin.CurrentLevel = told;
        App.Player.UpdateMyInfo(new() { Level = now });
        Assert.Equal((isNews, (uint)now), (LevelNews.Take(), App.UserData.AccountLogin.CurrentLevel));
        Assert.False(LevelNews.Take());
    }
}
