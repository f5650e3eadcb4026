namespace KelGameLogic;

/// <summary>Turns the hero into another one for a while: its skills, its attacks and its strength.</summary>
public sealed class TransformationStateData : SkillEffectData<TransformationEffect>, IIndirectReferences
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? DurationByLevel { get; init; }
    [StorageKey("transform_hero_id"), RecordReference(typeof(HeroMstData))] public uint HeroId { get; init; }

    /// <summary>Whom the hero turns into in the end, as a rule itself.</summary>
    [StorageKey("revert_hero_id"), RecordReference(typeof(HeroMstData), IsFollowed = false)]
    public uint RevertHeroId { get; init; }

    /// <summary>Takes the place of the other hero's fourth skill.</summary>
    [StorageKey("transformed_ultimate_action_id"), RecordReference(typeof(ActionData))]
    public uint UltimateActionId { get; init; }

    /// <summary>Factors of the hero's stats; 0 leaves a stat unchanged.</summary>
    [StorageKey("max_hp_multiplier")] public FInt MaxHp { get; init; }
    [StorageKey("physic_atk_multiplier")] public FInt PhysicAtk { get; init; }
    [StorageKey("physic_def_multiplier")] public FInt PhysicDef { get; init; }
    [StorageKey("magic_atk_multiplier")] public FInt MagicAtk { get; init; }
    [StorageKey("magic_def_multiplier")] public FInt MagicDef { get; init; }
    [StorageKey("move_speed_multiplier")] public FInt MoveSpeed { get; init; }

    /// <summary>What the hero does when it turns back.</summary>
    [StorageKey("end_action_id"), RecordReference(typeof(ActionData))] public uint EndActionId { get; init; }

    public uint GetSteps(int levelIndex) => GameLogicFacade.ToSteps(DurationByLevel.At(levelIndex, Duration));

    public IEnumerable<MstRef> GetReferences(MstDataManager data) =>
        (data.GetData<HeroMstData>(HeroId)?.ActiveSkillIds ?? []).Select(id => new MstRef(id, typeof(ActionData)));

    protected override uint GetBearerId(in ActionContext context) => context.SourceId;
}

public sealed partial class TransformationEffect : EffectInstance
{
    const int UltimateSlot = 3;

    static readonly UnitStat[] clearedAtEnd =
        [UnitStat.MaxHP, UnitStat.PhysicAtk, UnitStat.PhysicDef, UnitStat.MagicAtk, UnitStat.MagicDef];

    /// <summary>The hero is itself again, but hasn't come to its last deed yet.</summary>
    public bool HasTurnedBack { get; private set; }

    public new TransformationStateData Data => (TransformationStateData)base.Data;

    public override uint Duration => Data.GetSteps(Context.LevelIndex);

    /// <summary>Nothing can dispel it.</summary>
    public override void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        base.Init(owner, actionContext, data, startStep);
        IsBuff = IsDebuff = false;
        AllowDuplicate = true;
    }

    public override void Next(GameState state)
    {
        if (Bearer(state) is not HeroState hero)
        {
            Ended = true;
            return;
        }
        if (state.Tag == StartStep) Begin(state, hero);
        bool isOnField = state.Find<PlayerState>(hero.PlayerId)?.SelectedHeroId == hero.Id;
        if (isOnField && state.Tag <= StartStep + Duration) return;
        if (!HasTurnedBack) TurnBack(state, hero);
        if (MustWait(hero)) return;
        Ended = true;
        Close(state, hero);
    }

    void Begin(GameState state, HeroState hero)
    {
        hero.ClearStatuses();
        TakeKit(state, hero, Data.HeroId);
        hero.Hp.Clear(buffs: true, debuffs: true);
        uint maxHp = hero.Stats.MaxHP;
        Change(state, hero, UnitStat.MaxHP, Data.MaxHp);
        Change(state, hero, UnitStat.PhysicAtk, Data.PhysicAtk);
        Change(state, hero, UnitStat.PhysicDef, Data.PhysicDef);
        Change(state, hero, UnitStat.MagicAtk, Data.MagicAtk);
        Change(state, hero, UnitStat.MagicDef, Data.MagicDef);
        Change(state, hero, UnitStat.MoveSpeedModifier, Data.MoveSpeed);
        KeepHealth(hero, maxHp);
    }

    /// <summary>The hero has the same share of its greatest HP as before. What gear adds to them is the same in all forms.</summary>
    static void KeepHealth(HeroState hero, uint formerMaxHp)
    {
        hero.Stats.RefreshMaxHp();
        if (hero.Hp.CurrentHP != 0)
            hero.Hp.CurrentHP = (uint)Math.Max(1, (ulong)hero.Hp.CurrentHP * hero.Stats.MaxHP / formerMaxHp);
    }

    void Change(GameState state, HeroState hero, UnitStat stat, FInt factor)
    {
        var change = state.Pool.Take<TransformationModifierEffect>();
        change.Init(hero.Entity, Context, Data, state.Tag, factor);
        hero.Stats.Add(state, stat, change);
    }

    void TurnBack(GameState state, HeroState hero)
    {
        HasTurnedBack = true;
        TakeKit(state, hero, Data.RevertHeroId);
        uint maxHp = hero.Stats.MaxHP;
        hero.Stats.End(Data);
        KeepHealth(hero, maxHp);
        foreach (var stat in clearedAtEnd) hero.Stats.Clear(stat);
    }

    /// <summary>What the hero can't break off, or what holds it, comes to its end first.</summary>
    static bool MustWait(HeroState hero) =>
        hero.Machine.Pending is { Type: ObjectStateType.DISABLED or ObjectStateType.UNBREAKABLE_CASTING }
        and not HeroSwitchOutState;

    /// <summary>A hero that leaves the field does it in place of the rest of its farewell.</summary>
    void Close(GameState state, HeroState hero)
    {
        var command = new PlayerActionData(
            state.Logic.Data, Data.EndActionId, hero.Id, hero.PlayerId, targetId: 0, hero.Position.End, state.Tag);
        if (command.Action == null) return;
        if (hero.Machine.Pending is HeroSwitchOutState) hero.Machine.DropPending();
        hero.OfferNext(command.CreateFirstState(state, state.Tag + 1), state);
    }

    /// <summary>Gives the hero the skills, the dodge and the attacks of a hero. Only its own skills keep their levels.</summary>
    void TakeKit(GameState state, HeroState hero, uint heroId)
    {
        var other = heroId == hero.Entity.HeroData.HeroID ? null : state.Logic.Data.GetData<HeroMstData>(heroId);
        uint ultimateLevel = hero.Skills.Count > UltimateSlot ? hero.Skills[UltimateSlot].ActionLevel : 1;
        hero.SetAutoAttack(state, (other ?? hero.Entity.Model).AutoAttackHandle);
        hero.ClearSkills();
        if (other == null)
            foreach (var skill in hero.Entity.HeroData.SkillList) AddSkill(state, hero, skill);
        else
            for (int i = 0; i < other.ActiveSkillIds.Length; i++)
            {
                AddSkill(state, hero,
                    i == UltimateSlot ? new(Data.UltimateActionId, ultimateLevel) : new(other.ActiveSkillIds[i], 1));
            }
        hero.SetDodge(state, (other ?? hero.Entity.Model).DodgeActionId);
    }

    /// <summary>The cooldown of the ultimate action counts from the transformation.</summary>
    void AddSkill(GameState state, HeroState hero, ActionInfoData skill)
    {
        if (hero.AddSkill(state, skill, skill.LevelIndex) is not { } resource) return;
        if (skill.ActionID == Data.UltimateActionId) resource.CooldownStartStep = StartStep;
        resource.Next(state);
    }
}
