namespace KelGameLogic;

/// <summary>How many creeps of each group have come since the level began.</summary>
public sealed partial class CreepSpawnCounter : StateItem
{
    readonly StepMap<uint, int> spawned = new();

    /// <summary>Creeps that skills have called, beside those of the level's script.</summary>
    readonly StepMap<uint, int> summoned = new();

    public int CountOf(uint groupId) => spawned.TryGet(groupId, out int count) ? count : 0;

    public int SummonedOf(uint groupId) => summoned.TryGet(groupId, out int count) ? count : 0;

    /// <summary>Comes before a skill brings in a creep, so that the group isn't taken for complete without it.</summary>
    public void AnnounceSummoned(uint groupId) => summoned.Set(groupId, SummonedOf(groupId) + 1);

    /// <summary>Runs after all objects of the step have joined.</summary>
    public void Next(GameState state)
    {
        foreach (var item in state.Objects)
            if (item is CreepState { IsNewlySpawned: true } creep) spawned.Set(creep.GroupId, CountOf(creep.GroupId) + 1);
    }
}
