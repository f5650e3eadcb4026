namespace KelGameLogic;

/// <summary>A change that is settled when it is applied and then lasts for a given time.</summary>
public abstract class SettledStatEffectData : StatEffectData
{
    [StorageKey("duration")] public uint Milliseconds { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? MillisecondsByLevel { get; init; }

    public sealed override bool IsSettledAtStart => true;

    public sealed override uint GetDuration(int levelIndex) =>
        GameLogicFacade.ToOneOrMoreSteps(MillisecondsByLevel.At(levelIndex, Milliseconds));

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration
            ? DescriptionText.Seconds(MillisecondsByLevel.At(levelIndex, Milliseconds))
            : null;
}
