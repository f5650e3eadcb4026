namespace KelGameLogic;

/// <summary>Commands by the step in which they are executed. They stay after that step, for the case that it runs again.</summary>
public sealed class PlayerActionInbox
{
    static readonly List<PlayerActionData> None = [];
    readonly SortedList<uint, List<PlayerActionData>> byTag = [];

    /// <summary>0 when nothing waits.</summary>
    public uint EarliestPendingTag { get; private set; }

    public void Add(PlayerActionData command)
    {
        if (!byTag.TryGetValue(command.ExeTag, out var commands)) byTag.Add(command.ExeTag, commands = []);
        commands.Add(command);
        if (EarliestPendingTag == 0 || EarliestPendingTag > command.ExeTag) EarliestPendingTag = command.ExeTag;
    }

    public IReadOnlyList<PlayerActionData> ActionsAt(uint tag) => byTag.GetValueOrDefault(tag, None);

    /// <summary>All steps up to this one have been computed.</summary>
    public void AdvancePast(uint tag)
    {
        if (EarliestPendingTag == 0 || EarliestPendingTag > tag) return;
        EarliestPendingTag = 0;
        foreach (uint waiting in byTag.Keys)
            if (waiting > tag)
            {
                EarliestPendingTag = waiting;
                return;
            }
    }
}
