namespace KelGameLogic;

public sealed partial class CreepState : UnitState
{
    public new CreepEntity Entity => (CreepEntity)base.Entity;

    public void Init(CreepEntity creep, GameState state)
    {
        Init(creep, creep.SpawnPosition, creep.SpawnFacing == FVector.Zero ? FVector.Down : creep.SpawnFacing);
        PushState(creep.CreateDefaultState(state)!, state);
    }

    public override AttackData GetAttackData(GameState state) => default;

    public void PrepareAvoidance(GameState state) { }

    public void ApplyAvoidance(GameState state) { }
}
