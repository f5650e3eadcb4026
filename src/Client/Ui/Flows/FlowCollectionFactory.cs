namespace Vorsk.Client;

/// <summary>Joins the flows of other factories; those that are missing or make none are left out.</summary>
public abstract class FlowCollectionFactory : FlowFactory
{
    public List<FlowFactory?> FactoryList { get; set; } = [];

    protected IEnumerable<Flow> CreateMembers() => FactoryList.Select(static factory => factory?.CreateFlow()).OfType<Flow>();
}

/// <summary>Lets the flows run one after the other.</summary>
public sealed class SequentialFlowFactory : FlowCollectionFactory
{
    public override Flow? CreateFlow()
    {
        if (FactoryList.Count == 0) return null;
        var sequence = new SequentialFlow();
        foreach (var flow in CreateMembers()) sequence.Add(flow);
        return sequence;
    }
}

/// <summary>Lets the flows run side by side.</summary>
public sealed class ParallelFlowFactory : FlowCollectionFactory
{
    public override Flow? CreateFlow()
    {
        if (FactoryList.Count == 0) return null;
        var group = new ParallelFlow();
        foreach (var flow in CreateMembers()) group.Add(flow);
        return group;
    }
}
