namespace KelGameLogic.Tests;

/// <summary>Moves a unit on and on with the same speed.</summary>
sealed partial class Walk : EntityStateInstance<UnitEntity>
{
    FVector velocity;

    public Walk() => Type = ObjectStateType.MOVING;

    /// <param name="velocity">Units per second.</param>
    public static void Start(TestBattle battle, uint id, FVector velocity)
    {
        var unit = battle.State.Find<UnitState>(id)!;
        var walk = new Walk { velocity = velocity };
        walk.Init(battle.Tag + 1, unit.Entity);
        unit.OfferNext(walk, battle.State);
    }

    public override StateInstance Next(GameState state)
    {
        var unit = state.Find<UnitState>(Owner.Id)!;
        unit.MoveTo(unit.Position.Start + velocity / 20, velocity.Normalized);
        unit.RequestAvoidance(velocity.Length);
        return this;
    }
}
