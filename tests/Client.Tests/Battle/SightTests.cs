namespace Vorsk.Client.Tests;

public sealed class SightTests : IDisposable
{
    readonly ClientFixture client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void ABossFadesALittleWhileItHidesThePlayersHero()
    {
        const uint kilnAlone = 8501;
        client.Begin(TrialRoom.Create(BattleData.Load(), kilnAlone, [101, 201, 302], autoPlay: false));
        client.Until(() => ClientManager.Instance!.CurrentGameState is { Mission.IsLevelRunning: true } state
            && BossWatch.Find(state) is not null, 1 / 30f);
        var actors = client.Scene.Get<BattleActors>()!;
        float most = 0;
        // Around it, and then up to its back.
        foreach (var (way, frames) in (ReadOnlySpan<(Key, int)>)[(Key.D, 70), (Key.W, 110), (Key.A, 20), (Key.S, 60)])
        {
            client.Input.PressKey(way);
            for (int i = 0; i < frames; i++)
            {
                client.Frame(1 / 30f);
                float faded = actors.FindUnit(BossWatch.Find(ClientManager.Instance!.CurrentGameState!)!.Id)!.Figure.Dissolve;
                Assert.True(way == Key.S || faded == 0);
                most = Math.Max(most, faded);
            }
            client.Input.ReleaseKey(way);
        }
        Assert.Equal(0.4f, most, 0.01f);
    }
}
