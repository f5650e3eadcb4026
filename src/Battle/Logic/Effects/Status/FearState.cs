namespace KelGameLogic;

/// <summary>The unit runs away from whoever frightened it, and then stands still until the fear is over.</summary>
public sealed class FearEffectData : HoldingEffectData<FearState>
{
    public FearEffectData() => IsDebuff = true;

    /// <summary>Milliseconds. Without a table the fear lasts no longer than its first step.</summary>
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? DurationByLevel { get; init; }

    /// <summary>Milliseconds for which the unit goes on running once it has got clear.</summary>
    [StorageKey("run_time_lvl_values")] public SkillProgressionData<uint>? RunTimeByLevel { get; init; }

    /// <summary>How far from the edge of its body the unit can't bear the other one.</summary>
    [StorageKey("near_radius_lvl_values")] public SkillProgressionData<FInt>? NearRadiusByLevel { get; init; }

    /// <summary>Distance per second.</summary>
    [StorageKey("run_spd_lvl_values")] public SkillProgressionData<FInt>? RunSpeedByLevel { get; init; }

    public uint GetSteps(int levelIndex) => GameLogicFacade.ToSteps(DurationByLevel.At(levelIndex, 0u));

    public uint GetRunSteps(int levelIndex) => GameLogicFacade.ToSteps(RunTimeByLevel.At(levelIndex, 0u));

    public FInt GetNearRadius(int levelIndex) => NearRadiusByLevel.At(levelIndex, FInt.Zero);

    public FInt GetRunSpeedPerStep(int levelIndex) => GameLogicFacade.PerStep(RunSpeedByLevel.At(levelIndex, FInt.Zero));

    /// <summary>The unit drops at once what it is doing, and runs from the next step on.</summary>
    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target || target.HasStatus(StatusKind.CC_IMMUNE)) return;
        var fear = Create(state, target.Entity, context, state.Tag + 1);
        target.PushState(fear, state);
        if (target.Running == fear) target.OfferNext(fear, state);
    }
}

public sealed partial class FearState : EffectStateInstance<UnitEntity>
{
    /// <summary>The last step in which the unit was too near to the other one.</summary>
    uint lastNearStep;

    public new FearEffectData Data => (FearEffectData)base.Data;

    /// <summary>In steps.</summary>
    public uint Duration => Data.GetSteps(Context.LevelIndex);

    /// <summary>Whether the unit runs in this step or stands.</summary>
    public bool IsRunning { get; private set; }

    public override StateInstance? Next(GameState state)
    {
        if (state.Tag < StartStep) return this;
        IsRunning = state.Find(Context.Command.OwnerId) is { } source && Flee(state, source);
        return state.Tag + 1 > StartStep + Duration ? ResumeOrDefault(state) : this;
    }

    bool Flee(GameState state, EntityState source)
    {
        var unit = state.Find(Owner.Id)!;
        int level = Context.LevelIndex;
        var away = unit.Position.End - source.Position.End;
        bool isNear = away.SqrLength < FInt.Square(unit.HitRadius + Data.GetNearRadius(level));
        if (isNear || state.Tag == StartStep) lastNearStep = state.Tag;
        if (state.Tag > lastNearStep + Data.GetRunSteps(level)) return false;

        var direction = away.Normalized;
        var goal = unit.Position.End + direction * Data.GetRunSpeedPerStep(level);
        unit.MoveTo(state.Mission.Map.ClampToMap(source.Position.Start, goal, source.CollisionRadius), direction);
        return true;
    }

    public override bool HasTimeLeft(GameState state) => state.Tag + 1 < StartStep + Duration;
}
