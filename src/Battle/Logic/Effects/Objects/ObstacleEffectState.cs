namespace KelGameLogic;

/// <summary>Puts an obstacle onto the ground.</summary>
public sealed class ObstacleEffectData : SkillEffectData
{
    /// <summary>The number of a template.</summary>
    [StorageKey("obstacle_enum_type")] public int Shape { get; init; }
    [StorageKey("scale_x_factor")] public FInt ScaleX { get; init; }
    [StorageKey("scale_y_factor")] public FInt ScaleY { get; init; }

    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? DurationByLevel { get; init; }

    public uint DurationStepsForLevel(int levelIndex) =>
        GameLogicFacade.ToSteps(SkillProgressionData<uint>.ValueAt(DurationByLevel, levelIndex, Duration));

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.SourceId) is not { } creator) return;
        if (creator is UnitState { IsDead: true } or UnitState { IsUnselected: true }) return;
        if (!ObstacleShape.HasTemplate(Shape)) LogicLog.Error($"there is no obstacle of type {Shape}");
        else state.AddObject(new ObstacleEntity(creator.Entity, state.NextObjectId(), this, context));
    }
}

/// <summary>The obstacle while it stands.</summary>
public sealed partial class ObstacleEffectState : EntityStateInstance<ObstacleEntity>
{
    ObstacleShape? shape;

    public ObstacleEffectState() => Type = ObjectStateType.IDLE;

    public override StateInstance? Next(GameState state)
    {
        shape ??= Build(state.Find(Owner.Id)!, state.Find(Owner.Creator.Id));
        state.PlacedObstacles.Set(Owner.Id, shape);
        uint duration = Owner.Data.DurationStepsForLevel(Owner.Context.LevelIndex);
        return state.Tag + 1 < StartStep + duration ? this : Owner.CreateDefaultState(state);
    }

    /// <summary>The obstacle stands across the way its creator faces.</summary>
    ObstacleShape Build(EntityState obstacle, EntityState? creator)
    {
        var facing = creator?.Facing.End ?? FVector.Zero;
        obstacle.SetFacing(facing);
        var angle = FVector.Angle(facing, FVector.Up);
        return new(Owner.Data.Shape, obstacle.Position.Start, Owner.Data.ScaleX, Owner.Data.ScaleY,
            facing.x >= 0 ? -angle : angle);
    }
}
