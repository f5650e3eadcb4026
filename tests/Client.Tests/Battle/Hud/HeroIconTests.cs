namespace Vorsk.Client.Tests;

public sealed class HeroIconTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheHealthOfAStrongHeroStaysWithinItsBar()
    {
        game.Stage.Interface.Screen = new(1280, 720);
        var data = BattleData.Load();
        var room = BattleData.Room();
        room.PlayerInfoDataList[0].HeroList = [TrialRoom.Raise(data, 101, level: 90)];
        game.Begin(room);
        game.Until(static () => ClientManager.Instance!.ClientTag > 2, 1 / 30f);
        var health = ClientManager.Instance!.Hud!.Current.GetInChildren<MainHeroIconHandler>()!.Object.GetInChildren<NumberLabel>()!;
        float width = health.Wanted(Axis.X) + 2 * health.Outline;
        Assert.InRange(width * health.Transform.LocalScale.X, 150, health.Rect.Width + 0.1f);
    }
}
