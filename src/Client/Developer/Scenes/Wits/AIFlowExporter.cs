namespace Vorsk.Client;

/// <summary>What the AI of units has done, newest last.</summary>
public sealed class AIFlowExporter : Asset
{
    /// <summary>The unit that is looked at.</summary>
    public uint ObjectID { get; set; }

    /// <summary>How many nodes are kept of each unit.</summary>
    public uint HistorySize { get; set; } = 12;

    /// <summary>Leaves out nodes that do nothing.</summary>
    public bool IgnoreEmptyAction { get; set; } = true;

    [NotAuthored]
    public Dictionary<uint, List<string>> NodeHistoryDictionary { get; } = [];

    /// <summary>That of the unit that is looked at.</summary>
    [NotAuthored]
    public List<string> NodeHistoryList => NodeHistoryDictionary.GetValueOrDefault(ObjectID) ?? [];
}
