namespace KelGameLogic;

/// <summary>Performs an action against the target, if there is one.</summary>
public abstract class TargetActionNodeData : EndNodeData
{
    /// <summary>Null to do nothing.</summary>
    protected abstract uint? ChooseAction(GameState state, AIInstance ai);

    protected sealed override void Act(GameState state, AIInstance ai)
    {
        if (ChooseAction(state, ai) is { } action && ai.IsTargetSet) ai.Order(state, action, ai.TargetID, ai.TargetPos);
    }
}

public sealed class ActionNodeData : TargetActionNodeData
{
    [StorageKey("action_id"), RecordReference(typeof(ActionData))] public uint ActionId { get; init; }

    protected override uint? ChooseAction(GameState state, AIInstance ai) => ActionId;
}

/// <summary>Performs one of two actions; the first one five times in nine.</summary>
public sealed class RandomActionNodeData : TargetActionNodeData
{
    [StorageKey("first_action_id"), RecordReference(typeof(ActionData))] public uint FirstActionId { get; init; }
    [StorageKey("second_action_id"), RecordReference(typeof(ActionData))] public uint SecondActionId { get; init; }

    protected override uint? ChooseAction(GameState state, AIInstance ai) =>
        state.Logic.Random.Next(0, 9) < 5 ? FirstActionId : SecondActionId;
}

/// <summary>Performs the unit's next basic attack. Whoever is no unit stays here.</summary>
public sealed class AutoAttackNodeData : TargetActionNodeData
{
    public override AINodeData? Run(GameState state, AIInstance ai) =>
        state.Find(ai.Owner.Id) is UnitState ? base.Run(state, ai) : null;

    protected override uint? ChooseAction(GameState state, AIInstance ai)
    {
        var unit = state.Find<UnitState>(ai.Owner.Id)!;
        uint attack = unit.AutoAttack?.CurrentActionId ?? 0;
        return unit is HeroState && unit.IsActionOnCooldown(attack, state) ? null : attack;
    }
}

/// <summary>Walks to the target.</summary>
public sealed class MoveNodeData : TargetActionNodeData
{
    protected override uint? ChooseAction(GameState state, AIInstance ai) => (ai.Owner as UnitEntity)?.Model.MoveActionId;
}

/// <summary>Sends a hero on its way up the field. Whoever is no hero stays here.</summary>
public sealed class HeroMoveUpNodeData : EndNodeData
{
    static readonly FVector farAhead = FVector.Up * 1000;

    public override AINodeData? Run(GameState state, AIInstance ai)
    {
        if (state.Find(ai.Owner.Id) is HeroState) return base.Run(state, ai);
        ai.ReportFault($"owner {ai.Owner.Id} is not hero.");
        return null;
    }

    protected override void Act(GameState state, AIInstance ai)
    {
        var hero = state.Find<HeroState>(ai.Owner.Id)!;
        ai.Order(state, hero.MoveActionId, 0, hero.Position.End + farAhead);
    }
}
