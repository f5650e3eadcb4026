namespace KelGameLogic;

/// <summary>A unit with nothing to do.</summary>
public sealed partial class UnitIdleState : EntityStateInstance<UnitEntity>
{
    public UnitIdleState() => Type = ObjectStateType.IDLE;

    public override StateInstance? Next(GameState state) => this;
}
