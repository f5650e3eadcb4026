namespace KelGameLogic;

/// <summary>A state that an action puts its owner into.</summary>
public abstract class ActionStateData : BaseActionData
{
    [StorageKey("object_state_type")] public virtual ObjectStateType StateType { get; init; } = ObjectStateType.IDLE;

    /// <summary>Started when the state begins, when it is interrupted and when it ends.</summary>
    [StorageKey("start_effect_data")] public SkillSetupData[] EnterSetups { get; init; } = [];
    [StorageKey("interrupted_effect_data")] public SkillSetupData[] ExitSetups { get; init; } = [];
    [StorageKey("end_effect_data")] public SkillSetupData[] EndSetups { get; init; } = [];

    public override IEnumerable<BaseActionData> Children => [.. EnterSetups, .. ExitSetups, .. EndSetups];

    /// <summary>How far the state carries its owner, as far as that is known beforehand.</summary>
    public virtual FInt TravelDistance => FInt.Zero;

    /// <summary>
    /// Whether a command may begin with this state: its sender, a player or a hero, could act in the world in which the
    /// command was sent.
    /// </summary>
    public bool IsValid(GameState state, in ActionContext context)
    {
        var command = context.Command;
        var sent = command.SendTag <= state.Tag ? state.Logic.FindState(command.SendTag) : null;
        if (sent?.Find(command.OwnerId) is PlayerState or HeroState { IsDead: false, IsUnselected: false }) return true;
        return command.Refuse(state, static (command, _) => $"send tag {command.SendTag} send snapshot not exist");
    }

    public abstract ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState);

    protected TState Create<TState>(uint startStep, Entity owner, in ActionContext context, bool isFirstState)
        where TState : ActionStateInstance, new()
    {
        var state = owner.Logic.Pool.Take<TState>();
        state.Init(startStep, owner, context, this, isFirstState);
        return state;
    }
}

/// <summary>The record of states of one class.</summary>
public abstract class ActionStateData<TState> : ActionStateData where TState : ActionStateInstance, new()
{
    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<TState>(startStep, owner, context, isFirstState);
}
