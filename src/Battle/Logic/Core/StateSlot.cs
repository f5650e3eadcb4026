namespace KelGameLogic;

/// <summary>
/// A state as the step before left it, the copy of it that runs in this step, and what the next step begins with.
/// </summary>
public struct StateSlot<T> where T : StateItem
{
    /// <summary>Belongs to the world before this one and is never written.</summary>
    public T? Previous;
    public T? Current;
    public T? Pending;

    internal void CopyFrom(in StateSlot<T> from, LogicPool pool)
    {
        Previous = from.Pending;
        Current = pool.Copy(from.Pending);
        Pending = null;
    }
}
