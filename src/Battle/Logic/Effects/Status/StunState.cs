namespace KelGameLogic;

/// <summary>The unit can do nothing for a while. Whoever only flinches is held for the game's own short time instead.</summary>
public sealed class StunEffectData : HoldingEffectData<StunState>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? DurationByLevel { get; init; }

    /// <summary>Applied to the unit when the stun is over.</summary>
    [StorageKey("follow_up_effect")] public SkillEffectData? FollowUp { get; init; }

    public override IEnumerable<BaseActionData> Children => Present(FollowUp);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.StunDuration ? DescriptionText.Seconds(GetDuration(levelIndex)) : null;

    uint GetDuration(int levelIndex) => DurationByLevel.At(levelIndex, Duration);

    public uint GetSteps(int levelIndex) => GameLogicFacade.ToSteps(GetDuration(levelIndex));

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target || target.HasStatus(StatusKind.CC_IMMUNE)) return;
        var stun = target.HasStatus(StatusKind.CC_TO_FLINCH) ? state.Logic.GameData.BossFlinch : this;
        stun?.Stun(state, target, context);
    }

    /// <summary>Stuns the unit from the next step on, whatever it is immune to.</summary>
    public void Stun(GameState state, UnitState target, in ActionContext context) =>
        target.OfferNext(Create(state, target.Entity, context, state.Tag + 1), state);
}

public sealed partial class StunState : EffectStateInstance<UnitEntity>
{
    public new StunEffectData Data => (StunEffectData)base.Data;

    /// <summary>In steps.</summary>
    public uint Duration => Data.GetSteps(Context.LevelIndex);

    uint EndStep => StartStep + Duration;

    public override StateInstance? Next(GameState state)
    {
        if (HasTimeLeft(state) && !WasMarkedForDispel) return this;
        if (Data.FollowUp == null) return ResumeOrDefault(state);
        ApplyToOwner(Data.FollowUp, state);
        return Owner.CreateDefaultState(state);
    }

    public override bool HasTimeLeft(GameState state) => state.Tag + 1 < EndStep;

    /// <summary>Of two stuns the longer one holds.</summary>
    public override bool Supersedes(StateInstance other) => other is StunState stun && EndStep >= stun.EndStep;

    public override bool Resumes(IEffectState interrupted) => interrupted is FearState;
}
