namespace KelGameLogic;

/// <summary>Things that players gather in a level.</summary>
public enum ObjectiveKind
{
    NONE = 0,
    SCROLL = 1,
    BYTE = 2,
    JIGSAW = 3,
    GEM = 4,
    CREDIT = 5,
    XP = 6,
    SKILL = 7,
}

public readonly record struct GatheredObjective(FVector Position, ObjectiveKind Kind);

/// <summary>What has been gathered in the level, and where. The script reads what a step began with.</summary>
public sealed partial class ObjectiveTracker : StateItem
{
    readonly StepMap<ObjectiveKind, uint> counts = new();

    /// <summary>The tracker as the step before left it.</summary>
    [Fresh] ObjectiveTracker? before;

    /// <summary>Every single thing, in the order in which they were gathered.</summary>
    public StepList<GatheredObjective> Items { get; } = new();

    partial void OnCopied(ObjectiveTracker from) => before = from;

    public bool IsEmptyAtStart => before is not { counts.Count: > 0 };

    public uint CountAtStart(ObjectiveKind kind) => before != null && before.counts.TryGet(kind, out uint count) ? count : 0;

    public void Add(FVector position, uint count, ObjectiveKind kind)
    {
        for (uint i = 0; i < count; i++) Items.Add(new(position, kind));
        counts.TryGet(kind, out uint present);
        counts.Set(kind, present + count);
    }

    public void Reset()
    {
        Items.Clear();
        counts.Clear();
    }
}
