namespace KelGameLogic;

/// <summary>Lets a unit pass through walls or others for some time.</summary>
public sealed class SetCollisionEffectData : SkillEffectData
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    [StorageKey("collision_flag")] public CollisionFlags CollisionFlag { get; init; }

    /// <summary>The latest setting replaces the one before; one that may stand beside others has no effect.</summary>
    public override void Apply(GameState state, in ActionContext context)
    {
        if (!AllowDuplicate)
            state.Find<UnitState>(context.TargetId)?.CollisionOverride.SetOverride(CollisionFlag, state.Tag,
                GameLogicFacade.ToSteps(Duration));
    }
}
