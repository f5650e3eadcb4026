using KelGameLogic;

namespace Vorsk.Client;

/// <summary>What players read of a condition in a level's script.</summary>
[Authored("Objective")]
public sealed class ObjectiveLook
{
    /// <summary>The class of the condition's record.</summary>
    public string Of { get; set; } = "";
    /// <summary>The level that it is for; 0 for all that have no text of their own.</summary>
    public uint Level { get; set; }
    public string Text { get; set; } = "";
    /// <summary>Adds how far the players have come.</summary>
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
    public ObjectiveLook? Find(TriggerNodeData condition, uint level)
    {
        string of = condition.GetType().Name;
        return Objectives.Find(look => look.Of == of && look.Level == level)
            ?? Objectives.Find(look => look.Of == of && look.Level == 0);
    }
}
