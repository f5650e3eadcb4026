namespace KelGameLogic;

/// <summary>Creeps that walk keep out of each other's way.</summary>
public abstract partial class UnitState
{
    /// <summary>The unit walks in this step and avoids others.</summary>
    [Dump] public bool AvoidanceFlagged { get; private set; }

    /// <summary>Where others see the unit.</summary>
    [Dump] public FVector AvoidancePosition { get; private set; }

    /// <summary>Units per second, as the step before left it.</summary>
    [Dump] public FVector AvoidanceVelocity { get; private set; }

    [Dump] public FVector AvoidanceNewVelocity { get; private set; }

    /// <summary>What the unit would do alone.</summary>
    [Dump] public FVector AvoidancePrefVelocity { get; private set; }

    [Dump] public FInt AvoidanceMaxSpeed { get; private set; }

    /// <summary>Asked for by a state that moves the unit the way it faces. Only creeps avoid others.</summary>
    /// <param name="speed">Units per second.</param>
    public void RequestAvoidance(FInt speed)
    {
        if (this is not CreepState) return;
        AvoidanceFlagged = true;
        AvoidanceMaxSpeed = speed;
        AvoidancePosition = Position.Start;
        AvoidancePrefVelocity = Facing.End.Normalized * speed;
    }

    /// <summary>Asked for by what moves the unit against its will: avoiding others would undo that.</summary>
    public void CancelAvoidance() => AvoidanceFlagged = false;

    /// <summary>First pass over all creeps: each chooses a velocity from what the others did in the step before.</summary>
    internal void PrepareAvoidance(GameState state)
    {
        if (Model.DisableAvoidance)
        {
            AvoidanceFlagged = false;
            return;
        }
        if (AvoidanceFlagged)
        {
            AvoidanceNewVelocity = ChooseVelocity(state);
            return;
        }
        AvoidancePosition = Position.End;
        AvoidanceMaxSpeed = FInt.Zero;
        AvoidancePrefVelocity = AvoidanceNewVelocity = FVector.Zero;
    }

    FVector ChooseVelocity(GameState state)
    {
        var avoidance = state.Logic.Avoidance;
        avoidance.Begin(AvoidancePosition, AvoidanceVelocity, CollisionRadius);
        foreach (ref readonly var near in state.Space.UnitsInRange(AvoidancePosition, avoidance.NeighbourRange(CollisionRadius)))
            if (state.Find<CreepState>(near.Id) is { Model.DisableAvoidance: false } other && other != this)
                avoidance.Avoid(other.AvoidancePosition, other.AvoidanceVelocity, other.CollisionRadius);
        return avoidance.Solve(AvoidancePrefVelocity, AvoidanceMaxSpeed);
    }

    /// <summary>Second pass: those that walk go where the first one led.</summary>
    internal void ApplyAvoidance(GameState state)
    {
        if (!Model.DisableAvoidance)
        {
            AvoidanceVelocity = AvoidanceNewVelocity;
            if (AvoidanceFlagged)
                MoveTo(Position.Start + AvoidanceNewVelocity * state.Logic.Avoidance.TimeStep, AvoidanceNewVelocity.Normalized);
        }
        AvoidanceFlagged = false;
    }
}
