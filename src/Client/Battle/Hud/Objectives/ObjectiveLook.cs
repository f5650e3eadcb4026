using KelGameLogic;

namespace Vorsk.Client;

/// <summary>What players read of a condition in a level's script.</summary>
[Authored("Objective")]
public sealed class ObjectiveLook
{
    /// <summary>The class of the condition's record.</summary>
    public string Of { get; set; } = "";
    /// <summary>For levels that have no text of their own.</summary>
    public string Text { get; set; } = "";
    /// <summary>Adds how far the players have come, if it takes more than one.</summary>
    public bool ShowTrackingNumbers { get; set; }
    /// <summary>It is listed only when it is its turn.</summary>
    public bool ShowOnlyPreConditionTriggered { get; set; }
}

/// <summary>The texts of all objectives.</summary>
[Authored("ObjectiveLooks")]
public sealed class ObjectiveLooks : Asset
{
    public List<ObjectiveLook> Objectives { get; set; } = [];

    /// <summary>Null for a condition that players need not know of.</summary>
    public ObjectiveLook? Find(TriggerNodeData condition) => Objectives.Find(look => look.Of == condition.GetType().Name);
}
