namespace KelGameLogic;

/// <summary>The worlds of the latest steps, in a ring. Any of them can be computed again from the one before it.</summary>
public sealed class GameStateHistory
{
    readonly GameState[] ring;

    /// <param name="initial">The world of step 1.</param>
    /// <param name="capacity">How many worlds are kept.</param>
    internal GameStateHistory(GameState initial, int capacity)
    {
        ring = new GameState[capacity];
        ring[0] = initial;
        for (int i = 1; i < capacity; i++) ring[i] = new GameState(initial.Logic);
        NewestTag = 1;
    }

    public uint NewestTag { get; private set; }

    bool IsHeld(uint tag) => tag <= NewestTag && NewestTag - tag < ring.Length;

    int SlotOf(uint tag) => tag == 0 ? 0 : (int)((tag - 1) % (uint)ring.Length);

    /// <summary>The world of the step, or null when it isn't held (any more).</summary>
    public GameState? Find(uint tag) => tag != 0 && IsHeld(tag) ? ring[SlotOf(tag)] : null;

    /// <summary>The same for a world that must be there. Before the battle there is only its first one.</summary>
    public GameState? GetState(uint tag)
    {
        if ((tag == 0 ? ring[0] : Find(tag)) is { } state) return state;
        LogicLog.Error($"can not find snapshot for tag {tag}");
        return null;
    }

    /// <summary>Prepares the world of a step as a copy of the one before; null when that one is no longer held.</summary>
    public GameState? AdvanceTo(uint tag)
    {
        if (tag < 2 || !IsHeld(tag - 1))
        {
            LogicLog.Error($"can not setup snapshot for tag {tag}");
            return null;
        }
        var state = ring[SlotOf(tag)];
        state.Pool.BeginStep(tag);
        state.CopyFrom(ring[SlotOf(tag - 1)]);
        NewestTag = Math.Max(NewestTag, tag);
        return state;
    }
}
