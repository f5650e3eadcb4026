namespace KelGameLogic;

/// <summary>
/// A projectile stays where it is, or over its target: a cloud, a burning ground, a beam that somebody keeps up.
/// </summary>
public class ProjectileIdleStateData : ActionStateData<ProjectileIdleState>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? DurationByLevel { get; init; }

    /// <summary>
    /// With a range the projectile has no time of its own: it lasts while its shooter channels within this distance and
    /// the target is there.
    /// </summary>
    [StorageKey("tether_range")] public FInt TetherRange { get; init; }

    /// <summary>The projectile doesn't go with its target.</summary>
    [StorageKey("hold_position")] public bool HoldsPosition { get; init; }

    [StorageKey("next_state_data")] public ActionStateData? NextState { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(NextState)];

    uint DurationForLevel(int levelIndex) => DurationByLevel.At(levelIndex, Duration);

    public uint DurationStepsForLevel(int levelIndex) => GameLogicFacade.ToOneOrMoreSteps(DurationForLevel(levelIndex));

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(DurationForLevel(levelIndex)) : null;
}

public partial class ProjectileIdleState : ActionStateInstance
{
    public new ProjectileIdleStateData Data => (ProjectileIdleStateData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        var projectile = state.Find(Owner.Id)!;
        if (state.Tag == StartStep && (state.Find(Context.SourceId) ?? state.Find(Context.Command.OwnerId)) is { } source)
            projectile.SetFacing(source.Facing.End);
        if (Data.HoldsPosition) Context.TargetPosition = projectile.Position.End;
        else if (state.Find(Context.TargetId) is { } target && TargetRules.IsTargetable(target))
            projectile.MoveTo(target.Position.Start);
        else projectile.MoveTo(Context.TargetPosition);
        Enter(state);
        if (GoesOn(projectile, state)) return this;
        End(state);
        return StateAfterEnd(state);
    }

    bool GoesOn(EntityState projectile, GameState state)
    {
        if (Data.TetherRange == 0) return state.Tag + 1 < StartStep + Data.DurationStepsForLevel(Context.LevelIndex);
        return IsTargetThere(state) && state.Find(Context.Command.OwnerId) is { Running: WithinRangeState } shooter
            && FVector.Distance(shooter.Position.Start, projectile.Position.Start) <= Data.TetherRange;
    }

    protected virtual bool IsTargetThere(GameState state) => state.Find(Context.TargetId) != null;

    public override StateInstance? StateAfterEnd(GameState state) => Follow(Data.NextState, state);
}
