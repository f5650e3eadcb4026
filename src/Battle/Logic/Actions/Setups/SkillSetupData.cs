namespace KelGameLogic;

/// <summary>Where a skill hits, which objects count as targets, and what each of them receives.</summary>
public abstract class SkillSetupData : BaseActionData
{
    [StorageKey("skill_effect_data")] public SkillEffectData[] Effects { get; init; } = [];

    /// <summary>What counts as a target. Some kinds of set-ups read more from it.</summary>
    [StorageKey("skill_setup_flag")] public TargetKind Targets { get; init; }

    /// <summary>Moves the beginning of the area, and the point that it is aimed at.</summary>
    [StorageKey("pos_offset")] public FVector Offset { get; init; }
    [StorageKey("target_offset")] public FVector TargetOffset { get; init; }

    /// <summary>Off, the offsets are seen along the area: y runs ahead.</summary>
    [StorageKey("is_pos_world_offset")] public bool IsOffsetInWorld { get; init; }
    [StorageKey("is_target_world_offset")] public bool IsTargetOffsetInWorld { get; init; }

    /// <summary>Degrees by which the area is turned about its beginning.</summary>
    [StorageKey("angle_offset")] public FInt Rotation { get; init; }

    /// <summary>A moved area still points to what it is aimed at.</summary>
    [StorageKey("is_looking_at_target")] public bool LooksAtTarget { get; init; }

    /// <summary>Started when an area hits nobody.</summary>
    [StorageKey("no_enemies_around")] public SkillSetupData[] FollowUps { get; init; } = [];

    /// <summary>Players aren't told of misses.</summary>
    [StorageKey("ignore_missed_feedback")] public bool HidesMisses { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. Effects, .. FollowUps];

    protected AreaPlacement Placement => new(Rotation, Offset, TargetOffset, LooksAtTarget);

    /// <summary>Runs the set-up once, now.</summary>
    public SkillSetupInstance Start(GameState state, in ActionContext context)
    {
        var setup = CreateSetup(state, context);
        state.Note(setup);
        setup.Begin(state);
        return setup;
    }

    protected abstract SkillSetupInstance CreateSetup(GameState state, in ActionContext context);

    protected TSetup Create<TSetup>(GameState state, in ActionContext context) where TSetup : SkillSetupInstance, new()
    {
        var setup = state.Pool.Take<TSetup>();
        setup.Init(this, context);
        return setup;
    }

    /// <summary>Whether the set-up may be aimed at the candidate.</summary>
    public bool IsValidTarget(EntityState? source, EntityState? candidate, EntityState? owner) =>
        TargetRules.MatchesRelation(source, candidate, Targets, owner)
        && (TargetRules.IsTargetable(candidate) || Targets.Has(TargetKind.Self));

    /// <summary>Gives the context's target all effects but those it avoids.</summary>
    /// <param name="avoided">Gathers who was left unharmed.</param>
    public void ApplyEffects(GameState state, in ActionContext context, StepMap<uint, HitResultKind>? avoided = null)
    {
        foreach (var effect in Effects) ApplyEffect(state, context, effect, avoided);
    }

    public void ApplyEffect(
        GameState state, in ActionContext context, SkillEffectData effect, StepMap<uint, HitResultKind>? avoided = null)
    {
        if (effect.CanBeAvoided
            && state.Find<UnitState>(context.Command.OwnerId) is { } caster && state.Find<UnitState>(context.TargetId) is { } target)
        {
            if (target.HasStatus(StatusKind.NON_EXISTENT)) return;
            if (GetAvoidance(caster, target, effect) is { } result)
            {
                if (!HidesMisses && avoided?.ContainsKey(target.Id) == false) avoided.Set(target.Id, result);
                if (!effect.IsProjectile) return;
            }
        }
        effect.Apply(state, context);
    }

    /// <summary>
    /// All effects on a target meet with the same luck, that of the caster in this step. Nobody misses himself or friends, or is
    /// dodged by them, unless he was turned against his own side.
    /// </summary>
    static HitResultKind? GetAvoidance(UnitState caster, UnitState target, SkillEffectData effect)
    {
        int roll = caster.HitRoll;
        bool isMiss = target.Stats.DodgeChance > roll || caster.Stats.HitChance * 100 < roll;
        bool isForFriend = target == caster || target.TeamId == caster.TeamId && !caster.HasStatus(StatusKind.HYPNOTIZED);
        if (isMiss && !isForFriend) return HitResultKind.Dodgeable;
        return target.HasStatus(StatusKind.INVULNERABLE) && effect.CarriesDamage ? HitResultKind.Invulnerable : null;
    }
}

/// <summary>The record of set-ups of one class.</summary>
public abstract class SkillSetupData<TSetup> : SkillSetupData where TSetup : SkillSetupInstance, new()
{
    protected override SkillSetupInstance CreateSetup(GameState state, in ActionContext context) =>
        Create<TSetup>(state, context);
}
