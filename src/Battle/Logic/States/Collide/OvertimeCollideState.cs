namespace KelGameLogic;

/// <summary>A trap: it waits for somebody who stays near it for a while.</summary>
public sealed class OvertimeCollideStateData : ActionStateData<OvertimeCollideState>
{
    [StorageKey("collision_radius")] public FInt Radius { get; init; }

    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>How long a unit must stay, in milliseconds.</summary>
    [StorageKey("trigger_delay")] public uint TriggerDelay { get; init; }

    /// <summary>Started for the unit that sets the trap off.</summary>
    [StorageKey("triggered_setup_data")] public SkillSetupData[] HitSetups { get; init; } = [];

    [StorageKey("collide_flag")] public TargetKind Targets { get; init; }

    public uint DurationSteps => GameLogicFacade.ToSteps(Duration);
    public uint TriggerDelaySteps => GameLogicFacade.ToSteps(TriggerDelay);

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. HitSetups];

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Radius => DescriptionText.RoundToHalf(Radius),
        DescriptionVariableType.Duration => DescriptionText.Seconds(Duration),
        _ => null,
    };
}

public sealed partial class OvertimeCollideState : ActionStateInstance
{
    /// <summary>The units inside with the step in which each of them came, in that order.</summary>
    [Dump("collidedObjects")] readonly StepList<Visitor> visitors = new();

    [Dump] bool isTriggered;

    public new OvertimeCollideStateData Data => (OvertimeCollideStateData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        Enter(state);
        Watch(state.Find(Owner.Id)!, state);
        if (!isTriggered && StartStep + Data.DurationSteps >= state.Tag) return this;
        End(state);
        return StateAfterEnd(state);
    }

    void Watch(EntityState owner, GameState state)
    {
        var filter = new FighterFilter(owner, Data.Targets, state.Find(Context.Command.OwnerId));
        var inside = TargetQueries.UnitsInCircle(state, filter, owner.Position.Start, Data.Radius);
        foreach (ref readonly var visitor in visitors)
        {
            if (!inside.Contains(visitor.Unit) || visitor.Since + Data.TriggerDelaySteps >= state.Tag) continue;
            foreach (var setup in Data.HitSetups) setup.Start(state, Context.FromCommander(state, state.Find(visitor.Unit.Id)!));
            isTriggered = true;
            return;
        }
        for (int i = visitors.Count - 1; i >= 0; i--)
            if (!inside.Contains(visitors[i].Unit)) visitors.RemoveAt(i);
        foreach (var unit in inside)
            if (!IsKnown(unit)) visitors.Add(new(unit, state.Tag));
    }

    bool IsKnown(UnitEntity unit)
    {
        foreach (ref readonly var visitor in visitors)
            if (visitor.Unit == unit) return true;
        return false;
    }
}

readonly partial record struct Visitor([property: Dump("objectID")] UnitEntity Unit, [property: Dump("startTag")] uint Since);
