namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    /// <summary>A minute. No connection is so slow that a player's command would be meant for a later step.</summary>
    const uint FurthestAhead = 60_000 / StepMilliseconds;

    readonly List<(uint ServerTag, uint FirstTag)> recentBroadcasts = [];

    /// <summary>A player's command arrives at a server as JSON text.</summary>
    /// <returns>False, with one line in the log, when it is refused.</returns>
    public bool ReceiveCommandJson(string json)
    {
        if (PlayerActionData.FromJson(json, Data) is not { } command) return false;
        if (IsCommandTooLate(ServerStep, command))
        {
            LogicLog.Info($"discard on receive {command.ActionId} send tag {command.SendTag} exe tag {command.ExeTag} "
                + $"Maxdelay allowed {SnapshotCount} server tag {ServerStep}");
            return false;
        }
        if (command.ExeTag > ServerStep + FurthestAhead)
        {
            LogicLog.Info($"action {command.ActionId} owner {command.OwnerId} exe tag {command.ExeTag} "
                + $"is too far ahead of server tag {ServerStep}.");
            return false;
        }
        Inbox.Add(command);
        return true;
    }

    /// <summary>Whether the worlds are gone that the command would change.</summary>
    public bool IsCommandTooLate(uint serverStep, PlayerActionData command) =>
        SnapshotCount < serverStep && command.ExeTag < serverStep - SnapshotCount;

    /// <summary>Computes the server's next step and tells the clients about it.</summary>
    public string ProduceBroadcast()
    {
        var executed = StepTo(ServerStep);
        var broadcast = new StepBroadcast(ServerStep, executed, HashesFrom(executed));
        ServerStep++;
        return broadcast.ToJson();
    }

    /// <summary>
    /// A client takes over what the server executed. Its next step computes again what that changes. Broadcasts overlap, since
    /// a server repeats what ran again: whatever the order in which they arrive, the newest one counts for all its steps.
    /// An end to which the client alone has come is taken back by a command for a step before it.
    /// </summary>
    /// <returns>The commands that made way.</returns>
    public IReadOnlyList<PlayerActionData> ReceiveBroadcast(StepBroadcast broadcast)
    {
        foreach (uint tag in broadcast.Hashes?.Keys ?? []) digests.TryAdd(tag, null);
        if (broadcast.Commands.Count == 0) return [];
        uint first = broadcast.Commands[0].ExeTag, end = uint.MaxValue;
        foreach (var (serverTag, firstTag) in recentBroadcasts)
            if (serverTag > broadcast.ServerTag) end = Math.Min(end, firstTag);
        recentBroadcasts.RemoveAll(known => known.ServerTag + SnapshotCount < broadcast.ServerTag);
        recentBroadcasts.Add((broadcast.ServerTag, first));

        var replaced = Inbox.TakeFrom(first, end);
        foreach (var command in broadcast.Commands)
            if (command.ExeTag < end) Inbox.Add(command);
        IsRunning |= first <= CurrentStep;
        return replaced;
    }
}
