namespace KelGameLogic;

/// <summary>
/// Commands by the step in which they are executed. They stay after that step, for the case that it runs again.
/// </summary>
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

    /// <summary>Takes one command back. Its step may still be computed for it.</summary>
    public void Remove(PlayerActionData command) => byTag.GetValueOrDefault(command.ExeTag)?.Remove(command);

    public IReadOnlyList<PlayerActionData> ActionsAt(uint tag) => byTag.GetValueOrDefault(tag, None);

    /// <summary>How many commands of a player there are for this step and later ones.</summary>
    public int CountFrom(uint tag, uint playerId)
    {
        int count = 0;
        for (int i = FirstIndexFrom(tag); i < byTag.Count; i++)
            count += byTag.Values[i].Count(command => command.PlayerId == playerId);
        return count;
    }

    /// <summary>Takes out the commands for this step and later ones, up to the end.</summary>
    /// <param name="tag">The first step.</param>
    /// <param name="end">The step after the last one.</param>
    public IReadOnlyList<PlayerActionData> TakeFrom(uint tag, uint end = uint.MaxValue)
    {
        List<PlayerActionData> taken = [];
        int first = FirstIndexFrom(tag);
        while (first < byTag.Count && byTag.Keys[first] < end)
        {
            taken.AddRange(byTag.Values[first]);
            byTag.RemoveAt(first);
        }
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
