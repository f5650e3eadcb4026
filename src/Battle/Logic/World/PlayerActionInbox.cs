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

    /// <summary>Takes out every command for this step or a later one.</summary>
    public IReadOnlyList<PlayerActionData> TakeFrom(uint tag)
    {
        int first = FirstIndexFrom(tag);
        List<PlayerActionData> taken = [.. byTag.Values.Skip(first).SelectMany(commands => commands)];
        while (byTag.Count > first) byTag.RemoveAt(byTag.Count - 1);
        return taken;
    }

    /// <summary>All steps up to this one have been computed.</summary>
    public void AdvancePast(uint tag)
    {
        if (EarliestPendingTag == 0 || EarliestPendingTag > tag) return;
        int next = FirstIndexFrom(tag + 1);
        EarliestPendingTag = next < byTag.Count ? byTag.Keys[next] : 0;
    }

    /// <summary>Steps that are asked for lie near the end.</summary>
    int FirstIndexFrom(uint tag)
    {
        int index = byTag.Count;
        while (index > 0 && byTag.Keys[index - 1] >= tag) index--;
        return index;
    }
}
