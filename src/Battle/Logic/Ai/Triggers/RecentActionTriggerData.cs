namespace KelGameLogic;

/// <summary>Holds for a while after the owner has begun an action of a certain kind.</summary>
public abstract class RecentActionTriggerData : TriggerNodeData<RecentAction>
{
    protected abstract uint WindowSteps(GameState state);

    internal abstract bool Concerns(GameState state, in ActionContext context);

    protected override bool Holds(GameState state, AIInstance ai, RecentAction memory) =>
        memory.Step != 0 && memory.Step + WindowSteps(state) >= state.Tag;
}

/// <summary>Keeps some time between two skills of a hero on auto-play.</summary>
public sealed class GlobalCooldownTriggerData : RecentActionTriggerData
{
    protected override uint WindowSteps(GameState state) => state.Logic.GameData.GlobalCooldownSteps;

    /// <summary>The second and the third skill count. The first one may always be followed by another.</summary>
    internal override bool Concerns(GameState state, in ActionContext context) =>
        context is { IsQuickCast: true, IsCreatedByPlayer: false }
        && state.Find<HeroState>(context.SourceId)?.IndexOfSkill(context.ActionId) is 1 or 2;
}

/// <summary>Lets the AI rest after a command by the player.</summary>
public sealed class PlayerActionExeTriggerData : RecentActionTriggerData
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("delay")] public uint Delay { get; init; }

    protected override uint WindowSteps(GameState state) => GameLogicFacade.ToSteps(Delay);

    internal override bool Concerns(GameState state, in ActionContext context) => context.IsCreatedByPlayer;
}

public sealed partial class RecentAction : DataAiNodeRuntime<RecentActionTriggerData>
{
    /// <summary>When such an action was noticed last; 0 for never.</summary>
    public uint Step { get; private set; }

    public override void Next(GameState state, AIInstance ai)
    {
        foreach (ref readonly var e in state.Events(LogicEventType.OnActionStart))
            if (e.Context.SourceId == ai.Owner.Id && Node.Concerns(state, e.Context)) Step = state.Tag;
    }
}
