namespace KelGameLogic;

/// <summary>How many creeps of each group have come since the level began.</summary>
public sealed partial class CreepSpawnCounter : StateItem
{
    readonly StepMap<uint, int> spawned = new();

    public int CountOf(uint groupId) => spawned.TryGet(groupId, out int count) ? count : 0;

    /// <summary>Runs after all objects of the step have joined.</summary>
    public void Next(GameState state)
    {
        foreach (var item in state.Objects)
            if (item is CreepState { IsNewlySpawned: true } creep) spawned.Set(creep.GroupId, CountOf(creep.GroupId) + 1);
    }
}
