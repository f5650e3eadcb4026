namespace KelGameLogic;

/// <summary>What one object does, from the step it begins until another state takes its place.</summary>
public abstract partial class StateInstance : StateItem
{
    [Dump("ObjectStateType")] public ObjectStateType Type { get; set; }
    [Dump("StartTag")] public uint StartStep { get; set; }

    /// <summary>What really runs, where states run inside each other.</summary>
    public virtual StateInstance Innermost => this;

    /// <summary>Advances by one step. The result holds in the next step: this state, a successor, or null at the end.</summary>
    public virtual StateInstance? Next(GameState state) => null;

    /// <summary>Whether a newcomer may take this state's place: a stronger one always, an equal one for some types.</summary>
    public virtual bool CanBeReplacedBy(StateInstance? other)
    {
        if (other == null || other.Type > Type) return false;
        return other.Type < Type || Type > ObjectStateType.UNSELECTED || Type == ObjectStateType.DISABLED;
    }

    /// <summary>Runs when another state takes over before this one has ended.</summary>
    public virtual void Interrupt(GameState state) { }

    public virtual bool IsFinished(GameState state) => false;

    /// <summary>Whether the newcomer adds nothing beside this state.</summary>
    public virtual bool Supersedes(StateInstance other) => false;

    public virtual bool IsSameState(StateInstance? other) => other != null && other.Type == Type;
}
