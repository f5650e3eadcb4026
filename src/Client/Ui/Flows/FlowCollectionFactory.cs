namespace Vorsk.Client;

/// <summary>Joins the flows of other factories; those that are missing or make none are left out.</summary>
public abstract class FlowCollectionFactory : FlowFactory
{
    public List<FlowFactory?> FactoryList { get; set; } = [];

    public override Flow? CreateFlow() =>
        FactoryList.Count == 0 ? null : Join(FactoryList.Select(static factory => factory?.CreateFlow()));

    protected abstract Flow Join(IEnumerable<Flow?> flows);
}

/// <summary>Lets the flows run one after the other.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class SequentialFlowFactory : FlowCollectionFactory
{
    protected override Flow Join(IEnumerable<Flow?> flows)
    {
        var sequence = new SequentialFlow();
        foreach (var flow in flows) sequence.Add(flow);
        return sequence;
    }
}

/// <summary>Lets the flows run side by side.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class ParallelFlowFactory : FlowCollectionFactory
{
    protected override Flow Join(IEnumerable<Flow?> flows)
    {
        var group = new ParallelFlow();
        foreach (var flow in flows) group.Add(flow);
        return group;
    }
}
