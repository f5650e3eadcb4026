namespace KelGameLogic;

/// <summary>Effects that go where the action is aimed. The figure eight is only seen while aiming.</summary>
public sealed class Figure8SkillSetupData : SkillSetupData<Figure8SkillSetup>
{
    [StorageKey("figure8_radius_first")] public uint FirstRadius { get; init; }
    [StorageKey("figure8_radius_second")] public uint SecondRadius { get; init; }
}

public sealed partial class Figure8SkillSetup : SkillSetupInstance
{
    public override void Begin(GameState state)
    {
        TakeSource(state);
        ApplyEffects(state, Context.TargetId, Context.TargetPosition);
    }
}
