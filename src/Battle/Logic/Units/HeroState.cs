namespace KelGameLogic;

public sealed partial class HeroState : UnitState
{
    public new HeroEntity Entity => (HeroEntity)base.Entity;

    public uint MoveActionId => Entity.Model.MoveActionId;
    public uint DodgeActionId { get; private set; }

    /// <summary>The hero's skills with their levels.</summary>
    public StepList<ActionInfoData> Skills { get; } = new();

    public void Init(HeroEntity hero, FVector position, GameState state)
    {
        Init(hero, position, FVector.Up);
        DodgeActionId = hero.Model.DodgeActionId;
        foreach (var skill in hero.HeroData.SkillList) Skills.Add(skill);
        foreach (var gear in hero.HeroData.GearList) LearnedActions.Add(gear);
        if (Model.PassiveActionId != 0) LearnedActions.Add(new(Model.PassiveActionId, 1));
        CreateParts(hero, state);
        PushState(FirstState(hero, state), state);
    }

    /// <summary>What gear and nature give the hero begins with the battle.</summary>
    public void StartLearnedActions(GameState state)
    {
        foreach (var learned in LearnedActions) OwnCommand(learned.ActionID, FVector.Zero, tag: 0).Execute(state);
    }

    static StateInstance FirstState(HeroEntity hero, GameState state)
    {
        if (hero.StartsBenched)
        {
            var bench = state.Pool.Take<HeroBenchState>();
            bench.Init(0, hero, withCooldown: false);
            return bench;
        }
        var idle = state.Pool.Take<UnitIdleState>();
        idle.Init(0, hero);
        return idle;
    }

    public override bool CanUseAction(uint actionId) =>
        actionId == MoveActionId || actionId == DodgeActionId || actionId == Entity.Logic.GameData.StopActionId
        || IsAutoAttack(actionId) || IsEmptyAutoAttack(actionId) || Find(Skills, actionId) != null;

    public override bool CanUseInSilence(uint actionId) =>
        base.CanUseInSilence(actionId) || actionId == DodgeActionId || actionId == Entity.Logic.GameData.StopActionId
        || actionId == Entity.Model.SwitchInActionId || actionId == Entity.Model.SwitchOutActionId;

    /// <summary>-1 when the hero has no such skill.</summary>
    public int IndexOfSkill(uint actionId)
    {
        for (int i = 0; i < Skills.Count; i++)
            if (Skills[i].ActionID == actionId) return i;
        return -1;
    }

    public override int GetActionLevelIndex(uint actionId) =>
        (Find(Skills, actionId) ?? Find(LearnedActions, actionId))?.LevelIndex ?? 0;

    static ActionInfoData? Find(StepList<ActionInfoData> actions, uint actionId)
    {
        foreach (var action in actions)
            if (action.ActionID == actionId) return action;
        return null;
    }

    public override void Die(GameState state)
    {
        var defeated = state.Pool.Take<HeroContinueState>();
        defeated.Init(state.Tag, Entity);
        Machine.ForceState(defeated, state);
    }
}
