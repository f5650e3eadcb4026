namespace KelGameLogic;

/// <summary>A band of distances and what a unit does within it.</summary>
[Shared]
public sealed class RangeData
{
    [StorageKey("max_action_range")] public FInt MaxRange { get; init; }
    [StorageKey("max_action_range_lvl_values")] public SkillProgressionData<FInt>? MaxRangeByLevel { get; init; }
    [StorageKey("min_action_range")] public FInt MinRange { get; init; }
    [StorageKey("min_action_range_lvl_values")] public SkillProgressionData<FInt>? MinRangeByLevel { get; init; }

    [StorageKey("within_range_data")] public ActionStateData? State { get; init; }

    /// <summary>The search for a band is over with this one.</summary>
    [StorageKey("is_end_state")] public bool IsLast { get; init; }

    /// <summary>Only read for the last band: its state is seen through to its end.</summary>
    [StorageKey("wait_for_state_finish")] public bool WaitsForStateEnd { get; init; }

    /// <summary>The distance counts from the edge of the target.</summary>
    [StorageKey("use_model_radius")] public bool AddsTargetRadius { get; init; }

    [StorageKey("description_variable_index")] public uint DescriptionVariableIndex { get; init; }

    public FInt GetMaxRange(int levelIndex) => SkillProgressionData<FInt>.ValueAt(MaxRangeByLevel, levelIndex, MaxRange);
    public FInt GetMinRange(int levelIndex) => SkillProgressionData<FInt>.ValueAt(MinRangeByLevel, levelIndex, MinRange);
}
