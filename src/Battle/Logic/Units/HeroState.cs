namespace KelGameLogic;

public sealed partial class HeroState : UnitState
{
    public new HeroEntity Entity => (HeroEntity)base.Entity;

    public uint MoveActionId => Entity.Model.MoveActionId;
    public uint DodgeActionId => Entity.Model.DodgeActionId;

    /// <summary>The hero's skills with their levels.</summary>
    public StepList<ActionInfoData> Skills { get; } = new();

    public void Init(HeroEntity hero, FVector position, GameState state)
    {
        Init(hero, position, FVector.Up);
        PushState(hero.CreateDefaultState(state)!, state);
    }

    public override AttackData GetAttackData(GameState state) => default;
}
