using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class FarServerTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ABattleRunsToItsEndWithALongWayToTheServer()
    {
        BattleData.Load();
        SingleInstances.Set(new WantedClient(CLIENT_MANAGER.LOCAL));
        game.Begin(BattleData.Room());
        var client = Assert.IsType<LocalClientManager>(ClientManager.Instance);
        client.SimulatedPlayer = new(ClientMstDataManager.Instance, 2, Teams.Players);
        var logic = client.GameLogic!;
        int dodges = 0;
        for (int frame = 0; frame < 9000 && logic.IsRunning; frame++)
        {
            game.Frame(1 / 30f);
            if (frame % 60 != 0 || client.CurrentSelectedHeroState is not { IsDead: false } hero
                || !logic.Current.Mission.IsLevelRunning) continue;
            uint now = client.ClientTag;
            client.SendPlayerActionDataToServer(new(logic.Data, hero.Entity.Model.DodgeActionId, hero.Id, 1, 0, new(2, 2),
                client.GetExeTag(now), now, isQuickCast: false));
            dodges++;
        }
        Assert.False(logic.IsRunning);
        Assert.InRange(client.GetPing(), 100, 199);
        Assert.True(dodges > 3 && client.SimulatedPlayer.GameLogic.Inbox.EarliestPendingTag > 0);
        Assert.Empty(game.Errors);
    }
}
