namespace KelGameLogic;

/// <summary>For a while the hero fights with other skills and attacks. Its own ones come back as they were.</summary>
public sealed class SwitchHeroActionData : StatusKindEffectData<SwitchHeroEffect>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>Each takes the place and the level of one of the hero's skills. One that he has there by nature stays.</summary>
    [StorageKey("active_skill_ids"), RecordReference(typeof(ActionData))] public uint[] SkillIds { get; init; } = [];
    [StorageKey("move_action_id"), RecordReference(typeof(ActionData))] public uint MoveActionId { get; init; }

    /// <summary>0 leaves the hero its own dodge.</summary>
    [StorageKey("roll_action_id"), RecordReference(typeof(ActionData))] public uint DodgeActionId { get; init; }
    [StorageKey("auto_attack_handle")] public AutoAttackHandleData? AutoAttackHandle { get; init; }

    /// <summary>An event of the unit that began it ends the form before its time.</summary>
    [StorageKey("end_listener_data")] public LogEventListenerData? EndListener { get; init; }
}

public sealed partial class SwitchHeroEffect : EffectInstance
{
    readonly StepList<ActionInfoData> ownSkills = new();
    [Dump("isInitialized")] bool hasBegun;
    [Dump("originalDodgeID")] uint ownDodgeId;
    [Dump("saveResourceVaules")] readonly StepList<ActionResourceSnapshot> ownResources = new();

    public new SwitchHeroActionData Data => (SwitchHeroActionData)base.Data;

    public override uint Duration => GameLogicFacade.ToSteps(Data.Duration);

    public override void Next(GameState state)
    {
        if (Bearer(state) is not HeroState hero)
        {
            Ended = true;
            return;
        }
        if (!hasBegun) Begin(state, hero);
        if (state.Tag >= StartStep + Duration || HasEndEvent(state)) Remove();
    }

    public override void Remove()
    {
        base.Remove();
        if (hasBegun) End(Owner.Logic.Current, (HeroState)Bearer(Owner.Logic.Current));
    }

    bool HasEndEvent(GameState state)
    {
        if (Data.EndListener is not { } listener) return false;
        foreach (ref readonly var e in listener.Hear(state))
            if (e.Context.Command.OwnerId == Context.Command.OwnerId) return true;
        return false;
    }

    void Begin(GameState state, HeroState hero)
    {
        hasBegun = true;
        ownDodgeId = hero.DodgeActionId;
        hero.SetAutoAttack(state, Data.AutoAttackHandle);
        ownSkills.AddRange(hero.Skills.Span);
        hero.Skills.Clear();
        for (int i = 0; i < ownSkills.Count; i++) TakeSkill(state, hero, i);
        if (Data.DodgeActionId != 0) hero.SetDodge(state, Data.DodgeActionId);
    }

    void TakeSkill(GameState state, HeroState hero, int place)
    {
        var own = ownSkills[place];
        uint other = place < Data.SkillIds.Length ? Data.SkillIds[place] : 0;
        if (hero.LearntInPlace(place, other) == own)
        {
            hero.Skills.Add(own);
            return;
        }
        if (hero.Resource(own.ActionID) is { } resource) ownResources.Add(resource.TakeSnapshot());
        hero.Resources.Remove(own.ActionID);
        if (other != 0) AddSkill(state, hero, own with { ActionID = other });
    }

    void End(GameState state, HeroState hero)
    {
        hero.SetAutoAttack(state, hero.Model.AutoAttackHandle);
        foreach (var skill in hero.Skills)
            if (!ownSkills.Contains(skill)) hero.Resources.Remove(skill.ActionID);
        hero.Skills.Clear();
        foreach (var skill in ownSkills)
        {
            if (hero.Resource(skill.ActionID) == null) AddSkill(state, hero, skill);
            else hero.Skills.Add(skill);
        }
        if (Data.DodgeActionId != 0) hero.SetDodge(state, ownDodgeId);
    }

    /// <summary>An own skill goes on from where it was left.</summary>
    void AddSkill(GameState state, HeroState hero, ActionInfoData skill)
    {
        if (hero.AddSkill(state, skill, (int)Math.Max(1, skill.ActionLevel) - 1) is not { } resource) return;
        if (Ended)
            foreach (ref readonly var saved in ownResources.Span)
                if (saved.ActionId == skill.ActionID) resource.RestoreSnapshot(saved);
        resource.Next(state);
    }
}
