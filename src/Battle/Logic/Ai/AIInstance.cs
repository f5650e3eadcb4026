namespace KelGameLogic;

/// <summary>The running AI of a unit or of a level.</summary>
public partial class AIInstance : StateItem
{
    /// <summary>The object that the AI has chosen; 0 for none.</summary>
    [Dump] public uint TargetID { get; set; }

    /// <summary>The AI that a unit begins with; null for a unit without one.</summary>
    public static AIInstance? Create(GameState state, UnitEntity owner) => null;

    /// <summary>Brings the memories of the nodes up to date and chooses the phase.</summary>
    public virtual void UpdateStep(GameState state) { }

    /// <summary>Runs the current node of the phase.</summary>
    public virtual void RunAI(GameState state) { }
}
