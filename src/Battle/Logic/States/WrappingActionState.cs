namespace KelGameLogic;

/// <summary>
/// Runs another state inside itself and adds its own rules around it. The object sees one long state while the inner one
/// changes, and the inner one decides what may take its place.
/// </summary>
public abstract partial class WrappingActionState : ActionStateInstance
{
    /// <summary>None before the first step.</summary>
    [Dump("innerState")] public StateInstance? Inner { get; protected set; }

    public override StateInstance Innermost => Inner?.Innermost ?? this;

    public override bool CanBeReplacedBy(StateInstance? other) => Inner?.CanBeReplacedBy(other) ?? base.CanBeReplacedBy(other);

    public override bool Supersedes(StateInstance other) => Inner?.Supersedes(other) ?? false;

    /// <summary>Runs the inner state of this record: the present one when it is still the same, else a new one.</summary>
    protected StateInstance? StepInner(ActionStateData innerData, GameState state, bool rewrap, bool endWithInner)
    {
        var candidate = innerData.CreateState(state.Tag, Owner, Context, isFirstState: false);
        if (Inner?.IsSameState(candidate) != true) Inner = candidate;
        return WrapResult(Inner.Next(state), state, rewrap, endWithInner);
    }

    /// <summary>What follows when the inner state has returned its successor. A skill that had waited ends the wrapper.</summary>
    /// <param name="rewrap">The wrapper goes on around the successor.</param>
    /// <param name="endWithInner">The wrapper is over as soon as its inner state has ended.</param>
    protected StateInstance? WrapResult(StateInstance? next, GameState state, bool rewrap, bool endWithInner)
    {
        if ((endWithInner && Inner?.IsFinished(state) == true) || IsOtherAction(next))
        {
            EndStep = state.Tag;
            return next;
        }
        return rewrap ? Rewrap(next, state) : next;
    }

    /// <summary>
    /// Goes on around the successor for as long as the inner state does. One that gave up without ending has left the
    /// action, so there is nothing to go on around.
    /// </summary>
    protected StateInstance? StayAround(StateInstance? next, GameState state)
    {
        if (next is ActionStateInstance && !IsOtherAction(next)) return WrapResult(next, state, rewrap: true, endWithInner: true);
        EndStep = state.Tag;
        return next;
    }

    /// <summary>A skill that had waited takes its chance when the inner state ends.</summary>
    protected bool IsOtherAction(StateInstance? next) =>
        next is ActionStateInstance action && action.Context.Command != Context.Command;

    /// <summary>The wrapper around another state. This one keeps showing what ran in this step.</summary>
    StateInstance Rewrap(StateInstance? next, GameState state)
    {
        if (next == Inner && next?.Type == Type) return this;
        var running = Inner;
        Inner = null;
        var wrapper = state.Pool.Copy(this);
        Inner = running;
        wrapper.Inner = next;
        if (next != null) wrapper.Type = next.Type;
        return wrapper;
    }
}
