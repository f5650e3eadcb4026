namespace KelGameLogic;

/// <summary>A state that no action started, with its owner under its own class.</summary>
public abstract partial class EntityStateInstance<T> : StateInstance where T : Entity
{
    [Dump("owner")] public T Owner { get; private set; } = null!;

    public void Init(uint startStep, T owner)
    {
        StartStep = startStep;
        Owner = owner;
    }

    public override bool IsSameState(StateInstance? other) =>
        base.IsSameState(other) && other is EntityStateInstance<T> state && state.Owner == Owner;
}
