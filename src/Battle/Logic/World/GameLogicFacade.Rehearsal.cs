namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    LogicPool? rehearsedPool;

    /// <summary>
    /// Fights the room's first seconds for nothing while the battle loads. The real one then finds its code ready and its
    /// objects made, and no garbage collection falls into its first steps.
    /// </summary>
    public void Rehearse(BattleRoomInfoData room, uint snapshotCount)
    {
        if (RoomRules.FindFault(room, Data) != null) return;
        var rehearsal = new GameLogicFacade(Data, IsServer);
        rehearsal.StartBattle(room, snapshotCount);
        foreach (var player in rehearsal.Players) rehearsal.Current.Find<PlayerState>(player.Id)!.IsAutoBattle = true;
        uint end = rehearsal.Mission.Levels[0].PreparationSteps + snapshotCount * 2;
        for (uint tag = 1; tag <= end; tag++) rehearsal.StepTo(tag);
        if (rehearsal.HasSeveralPlayers) GameStateDigest.Of(rehearsal.Current);
        rehearsedPool = rehearsal.Pool;
        GC.Collect();
    }

    LogicPool TakePool()
    {
        var pool = rehearsedPool is { } rehearsed && rehearsed.Worlds == SnapshotCount
            ? rehearsed
            : new LogicPool((int)SnapshotCount, Recycling);
        rehearsedPool = null;
        pool.BeginStep(1);
        return pool;
    }
}
