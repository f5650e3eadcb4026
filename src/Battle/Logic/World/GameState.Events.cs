namespace KelGameLogic;

public sealed partial class GameState
{
    readonly ActionEventLog events = new();

    /// <summary>Reports what happened in this step. It can be read in the next step only.</summary>
    public void Post(LogicEventType type, in ActionContext context, uint objectId) => events.Add(type, context, objectId);

    /// <summary>What happened in the step before, in the order in which it was reported.</summary>
    public EventsOfType Events(LogicEventType type) => events.OfPreviousStep(type);

    /// <summary>The spatial search over the units and obstacles of this battle.</summary>
    public UnitKdTree Space => Logic.Space;

    /// <summary>Where this step enters what the battle's report tells; null when it comes too late for the report.</summary>
    public StatisticData? Statistics => Tag <= StatisticData.LastStep ? Logic.Statistics : null;
}
