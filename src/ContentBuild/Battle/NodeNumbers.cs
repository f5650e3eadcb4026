namespace Vorsk.ContentBuild.Battle;

/// <summary>
/// Numbers the nodes of a graph: those with names in their order, then those that stand without a name where another one
/// leads to them.
/// </summary>
sealed class NodeNumbers(SourceNode? source)
{
    public SourceNode? Source { get; } = source;
    public List<SourceMember> Nodes { get; } = [.. PieceReader.Members(source)];

    /// <param name="node">A name, or the node itself.</param>
    public int? NumberOf(SourceNode node)
    {
        if (node is SourceObject) Nodes.Add(new($"node {Nodes.Count + 1}", node));
        int index = node is SourceText name ? Nodes.FindIndex(known => known.Key == name.Value) : Nodes.Count - 1;
        return index < 0 ? null : index + 1;
    }
}
