namespace KelGameLogic;

/// <summary>
/// Anything that is carried from step to step. Derived classes are partial and declare their fields once;
/// the code that carries them is generated.
/// </summary>
public abstract class StateItem : IDumped
{
    internal readonly int ClassId;

    /// <summary>Still part of this world, but left out of the next one.</summary>
    public bool Ended;

    protected StateItem() => ClassId = LogicPool.ClassIdOf(GetType());

    public virtual void Dump(DumpWriter writer) => writer.Write("type", GetType().Name);

    internal virtual void CopyFrom(StateItem item, LogicPool pool) => Ended = false;

    internal abstract StateItem New();
}
