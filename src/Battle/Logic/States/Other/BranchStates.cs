namespace KelGameLogic;

/// <summary>The record of states that choose between two others.</summary>
public abstract class BranchStateData<TState> : ActionStateData<TState> where TState : ActionStateInstance, new()
{
    [StorageKey("return_true")] public ActionStateData? StateIfTrue { get; init; }
    [StorageKey("return_false")] public ActionStateData? StateIfFalse { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(StateIfTrue, StateIfFalse)];
}

/// <summary>Chooses by a unit's status.</summary>
public sealed class BoolTriggerActionStateData : BranchStateData<BoolTriggerActionState>
{
    [StorageKey("bool_status_effect_enum")] public StatusKind Status { get; init; }

    /// <summary>The object in this state is asked, not the unit that gave the command.</summary>
    [StorageKey("is_checking_target")] public bool AsksOwner { get; init; }
}

/// <summary>Chooses by the number of units around.</summary>
public sealed class NoOfUnitsTriggerActionData : BranchStateData<UnitCountTriggerState>
{
    [StorageKey("setup_radius")] public FInt Radius { get; init; }
    [StorageKey("number_of_target")] public FInt Number { get; init; }
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }

    /// <summary>Who counts.</summary>
    [StorageKey("skill_setup_flag")] public TargetKind Targets { get; init; }

    public bool Holds(GameState state, EntityState owner)
    {
        var counted = TargetQueries.UnitsInCircle(state, new FighterFilter(owner, Targets, owner), owner.Position.Start, Radius);
        return TriggerNodeData.Compare(Comparison, (FInt)counted.Length, Number);
    }
}

public sealed partial class BoolTriggerActionState : ActionStateInstance
{
    public new BoolTriggerActionStateData Data => (BoolTriggerActionStateData)base.Data;

    [Dump("statusEnum")] StatusKind Status => Data.Status;

    public override StateInstance? Next(GameState state)
    {
        Enter(state);
        End(state);
        bool holds = state.Find<UnitState>(Data.AsksOwner ? Owner.Id : Context.Command.OwnerId)?.HasStatus(Status) == true;
        return Follow(holds ? Data.StateIfTrue : Data.StateIfFalse, state);
    }
}

public sealed partial class UnitCountTriggerState : ActionStateInstance
{
    public new NoOfUnitsTriggerActionData Data => (NoOfUnitsTriggerActionData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        var next = Data.Holds(state, state.Find(Owner.Id)!) ? Data.StateIfTrue : Data.StateIfFalse;
        Enter(state);
        if (next != null) End(state);
        return Follow(next, state);
    }
}
