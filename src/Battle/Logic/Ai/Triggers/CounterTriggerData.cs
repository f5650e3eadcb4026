namespace KelGameLogic;

/// <summary>Holds every so many times that it is asked.</summary>
public sealed class CounterTriggerData : TriggerNodeData<CounterTrigger>
{
    /// <summary>How often it says no before it says yes.</summary>
    [StorageKey("trigger_count")] public uint TriggerCount { get; init; }

    protected override bool Holds(GameState state, AIInstance ai, CounterTrigger memory) => memory.Count >= TriggerCount;

    protected override void Remember(GameState state, CounterTrigger memory, bool held) =>
        memory.Count = held ? 0 : memory.Count + 1;
}

public sealed partial class CounterTrigger : AiNodeRuntime
{
    public uint Count { get; set; }
}

/// <summary>Holds four times in nine.</summary>
public sealed class RandomTriggerData : TriggerNodeData
{
    public override bool Holds(GameState state, AIInstance ai) => state.Logic.Random.Next(0, 9) > 4;
}
