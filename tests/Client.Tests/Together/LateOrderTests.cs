using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>
/// An order looks back at the world that its sender saw. Servers and clients must still have it when steps run again.
/// </summary>
public sealed class LateOrderTests
{
    const uint End = 170;

    readonly ClientMstDataManager data;
    readonly BattleRoomInfoData room;

    public LateOrderTests()
    {
        SingleInstances.Isolate();
        data = BattleData.Load();
        room = TrialRoom.CreateTogether(data, BattleData.YardGate, [101, 201, 302]);
    }

    GameLogicFacade Begin(uint worlds, bool isServer)
    {
        var battle = new GameLogicFacade(data, isServer) { HashLogging = true };
        Assert.True(battle.StartBattle(room, worlds));
        return battle;
    }

    /// <summary>One order for step 118 comes two steps late, and then one for step 110 that is eighteen late.</summary>
    [Theory]
    [InlineData(OrderDelay.Worlds, true)]
    [InlineData(27, false)]
    public void TwoLateOrdersLeadToTheSameBattleIfEnoughWorldsAreKept(uint worlds, bool isSame)
    {
        GameLogicFacade server = Begin(worlds, isServer: true), client = Begin(OrderDelay.Worlds, isServer: false);
        while (server.ServerStep < End)
        {
            if (server.ServerStep == 120)
                Give(server, server.Heroes[0], server.Heroes[0].Model.DodgeActionId, step: 118, sent: 100);
            if (server.ServerStep == 128)
                Give(server, server.Heroes[1], server.Heroes[1].Model.MoveActionId, step: 110, sent: 95);
            client.ReceiveBroadcast(StepBroadcast.FromJson(server.ProduceBroadcast(), data)!);
            client.ServerStep = server.ServerStep - 1;
            client.StepTo(client.ServerStep);
        }
        Assert.Equal(isSame, server.DigestOf(End - 1)!.Md5Hex == client.DigestOf(End - 1)!.Md5Hex);
    }

    void Give(GameLogicFacade server, HeroEntity hero, uint action, uint step, uint sent)
    {
        var order = new PlayerActionData(data, action, hero.Id, hero.PlayerId, 0, new(3, 4), step, sent, isQuickCast: false);
        Assert.True(OrderDelay.IsInTime(order, server.ServerStep) && server.ReceiveCommandJson(order.ToJson()));
    }
}
