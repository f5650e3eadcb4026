using net.tamrel.vorsk.schema.debug;

namespace endpoint;

// What developers ask for. The server grants it only where it was started for them, and tells what has changed as with any
// answer.

public abstract class DebugMessage<TRequest> : Message<TRequest, byte[]> where TRequest : class
{
    protected DebugMessage(string path, TRequest request) : base(path, request) => Debug = true;
}

public sealed class DebugAddDiamond(int diamond = 9999)
    : DebugMessage<RequestDebugAddDiamondT>("debug-add-diamond", new() { Quantity = diamond });

public sealed class DebugAddGold(int gold = 9999999)
    : DebugMessage<RequestDebugAddGoldT>("debug-add-gold", new() { Quantity = gold });

public sealed class DebugAddMileStone(int num = 6)
    : DebugMessage<RequestDebugAddMilestoneT>("debug-add-milestone", new() { Num = num });

public sealed class DebugAddPlayerLevel(int level = 10)
    : DebugMessage<RequestDebugAddPlayerLevelT>("debug-add-player-level", new() { Level = level });

public sealed class DebugLoginBonus() : DebugMessage<RequestDbgLoginBonusT>("dbg-login-bonus", new());

public sealed class DebugUnlockMission(long missionId = 101010101)
    : DebugMessage<RequestDebugUnlockMissionT>("debug-unlock-mission", new() { MissionId = missionId });

/// <summary>Gives the player up to three kinds of items.</summary>
public sealed class DebugAddItem(IReadOnlyList<(long ItemId, int Num)> items)
    : DebugMessage<RequestDebugAddItemT>("debug-add-item", new()
    {
        ItemId1 = items.ElementAtOrDefault(0).ItemId,
        Quantity1 = items.ElementAtOrDefault(0).Num,
        ItemId2 = items.ElementAtOrDefault(1).ItemId,
        Quantity2 = items.ElementAtOrDefault(1).Num,
        ItemId3 = items.ElementAtOrDefault(2).ItemId,
        Quantity3 = items.ElementAtOrDefault(2).Num,
    });
