namespace KelGameLogic;

/// <summary>Makes a hero use one of its skills when it is ready and of use. The graph goes on in the next step.</summary>
public sealed class HeroSkillAINodeData : TriggerNodeData<HeroSkillAiTracker>
{
    /// <summary>The kind of skill that waits for the health of the hero.</summary>
    const int HealthSkill = 1;

    /// <summary>Place in the hero's list of skills; 3 is the ultimate.</summary>
    [StorageKey("hero_skill_index")] public int SkillIndex { get; init; }

    /// <summary>When the hero's health calls for a skill of this kind.</summary>
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }
    [StorageKey("trigger_hp")] public uint Percent { get; init; }

    /// <summary>How long a skill that is ready again is still left alone, in milliseconds.</summary>
    [StorageKey("ai_cooldown_offset")] public uint CooldownOffset { get; init; }

    /// <summary>By how much less skills for the hero's health wait.</summary>
    [StorageKey("ai_use_offset")] public uint UseOffset { get; init; }

    /// <summary>The skill that the hero has at this place now; null while he hasn't learnt one for it.</summary>
    public ActionData? FindSkill(HeroState hero) =>
        (uint)SkillIndex < (uint)hero.Skills.Count
            ? hero.Entity.Logic.Data.GetData<ActionData>(hero.Skills[SkillIndex].ActionID)
            : null;

    protected override bool Holds(GameState state, AIInstance ai, HeroSkillAiTracker memory)
    {
        if (state.Find<HeroState>(ai.Owner.Id) is not { } hero || FindSkill(hero) is not { } skill) return false;
        if (hero.IsActionOnCooldown(skill.ActionId, state) || memory.IsInUse(skill.ActionId)) return false;
        bool isForFriends = skill.HelpsFriendsOf(hero.Entity), isForHealth = isForFriends && skill.SkillType == HealthSkill;
        if (IsLeftAlone(memory.ReadySince(skill.ActionId), state.Tag, isForHealth)) return false;
        if (isForHealth) return Compare(Comparison, hero.HpPercent, Percent);
        return isForFriends || IsTargetInRange(state, ai, hero, skill);
    }

    bool IsLeftAlone(uint readySince, uint tag, bool isForHealth)
    {
        if (readySince == 0) return false;
        uint end = readySince + GameLogicFacade.ToSteps(CooldownOffset);
        return end - (isForHealth ? GameLogicFacade.ToSteps(UseOffset) : 0) >= tag;
    }

    static bool IsTargetInRange(GameState state, AIInstance ai, HeroState hero, ActionData skill)
    {
        if (!ai.IsTargetSet) return false;
        FInt range = state.Logic.GameData.MagneticAttackRange + skill.GetMaxRange(hero.GetActionLevelIndex(skill.ActionId));
        var place = state.Find(ai.TargetID)?.Position.End ?? ai.TargetPos;
        return FVector.SqrDistance(hero.Position.End, place) <= range * range;
    }

    public override AINodeData? Run(GameState state, AIInstance ai)
    {
        var hero = state.Find<HeroState>(ai.Owner.Id);
        if (hero == null) ai.ReportFault($"{ai.Owner.Id} is not hero controller");
        else if (SkillIndex < 0) ai.ReportFault($"invalid hero index {SkillIndex} with skill list count {hero.Skills.Count}");

        bool isUsed = Evaluate(state, ai);
        if (isUsed) Use(state, ai, hero!);
        if (Find(isUsed ? PositiveNodeId : NegativeNodeId) is { } next) ai.CurrentNode = next;
        return null;
    }

    void Use(GameState state, AIInstance ai, HeroState hero)
    {
        var skill = FindSkill(hero)!;
        if (skill.HelpsFriendsOf(hero.Entity)) ai.Order(state, skill.ActionId, hero.Id, FVector.Zero, isQuickCast: true);
        else ai.Order(state, skill.ActionId, ai.TargetID, ai.TargetPos, isQuickCast: true);
    }
}

/// <summary>Since when the skills that the AI has used are ready again.</summary>
public sealed partial class HeroSkillAiTracker : DataAiNodeRuntime<HeroSkillAINodeData>
{
    /// <summary>By action, since the hero's form decides which skill is meant.</summary>
    readonly StepMap<uint, SkillUse> uses = new();

    /// <summary>From its start until its cooldown is over.</summary>
    public bool IsInUse(uint actionId) => uses.TryGet(actionId, out var use) && use.IsRunning;

    /// <summary>0 for a skill that is in use, or that the AI has never used.</summary>
    public uint ReadySince(uint actionId) => uses.TryGet(actionId, out var use) ? use.ReadySince : 0;

    public override void Next(GameState state, AIInstance ai)
    {
        if (state.Find<HeroState>(ai.Owner.Id) is not { } hero) return;
        for (int i = 0; i < uses.Count; i++)
            if (uses.Values[i].IsRunning && !hero.IsActionOnCooldown(uses.Keys[i], state))
                uses.Values[i] = new(IsRunning: false, state.Tag);
        // Only now, since the cooldown of a use that has just begun starts after the AI's turn.
        NoteUse(state, hero);
    }

    void NoteUse(GameState state, HeroState hero)
    {
        if (Node.FindSkill(hero) is not { } skill) return;
        foreach (ref readonly var e in state.Events(LogicEventType.OnActionStart))
            if (e.Context is { IsQuickCast: true, IsCreatedByPlayer: false } && e.Context.SourceId == hero.Id
                && e.Context.ActionId == skill.ActionId)
                uses.Set(skill.ActionId, new(IsRunning: true, ReadySince: 0));
    }

    readonly record struct SkillUse(bool IsRunning, uint ReadySince);
}
