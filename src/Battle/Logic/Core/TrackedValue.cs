namespace KelGameLogic;

/// <summary>A value as it was at the start of the step and as it will be at its end.</summary>
public struct TrackedValue<T> where T : struct
{
    public T Start, End;

    /// <summary>Sets both ends, as for a new object. During a step only <see cref="End"/> is written.</summary>
    public void Set(T value) => Start = End = value;

    internal void CopyFrom(in TrackedValue<T> from, LogicPool pool) => Start = End = from.End;
}
