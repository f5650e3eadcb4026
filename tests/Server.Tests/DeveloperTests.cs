using net.tamrel.vorsk.schema.debug;
using static endpoint.NETWORKCONSTANTS;

namespace Vorsk.Server.Tests;

public sealed class DeveloperTests
{
    static readonly MessageBase[] Shortcuts =
    [
        new AnyMessage<RequestDebugAddDiamondT>("debug-add-diamond", new() { Quantity = 1 }),
        new AnyMessage<RequestDebugAddGoldT>("debug-add-gold", new() { Quantity = 1 }),
        new AnyMessage<RequestDebugAddItemT>("debug-add-item", new() { ItemId2 = 800001, Quantity2 = 1 }),
        new AnyMessage<RequestDebugAddPlayerLevelT>("debug-add-player-level", new() { Level = 1 }),
        new AnyMessage<RequestDebugAddMilestoneT>("debug-add-milestone", new() { Num = 1 }),
        new AnyMessage<RequestDbgLoginBonusT>("dbg-login-bonus", new()),
        new AnyMessage<RequestDebugUnlockMissionT>("debug-unlock-mission", new() { MissionId = 101010301 }),
        new UnbindAccount(),
    ];

    [Fact]
    public async Task ShortcutsAreForDevelopersAlone()
    {
        await using var world = new TestServer { Developer = false };
        using var player = await world.Join();
        foreach (var shortcut in Shortcuts) await player.Refused(INVALID_ACTION, shortcut);
    }

    [Fact]
    public async Task ShortcutsTellWhatTheyChange()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        var unknown = new RequestDebugAddItemT { ItemId1 = 1, Quantity1 = 1 };
        await player.Refused(UNKNOWN_ITEM, new AnyMessage<RequestDebugAddItemT>("debug-add-item", unknown));
        await player.Refused(INVALID_INPUT, new AnyMessage<RequestDebugAddGoldT>("debug-add-gold", new() { Quantity = -1 }));
        await player.Ask(new ClaimLoginBonus(1));
        foreach (var shortcut in Shortcuts[..^1]) Assert.Equal(SUCCESS, (await player.Send(shortcut)).Result);
        Assert.Equal((2, 68, 1), (player.Level, player.Energy.Amount, player.Items[800001]));
        await player.Ask(new ClaimLoginBonus(1));
        await player.Ask(new StartMission(101010301, 0));
    }
}
