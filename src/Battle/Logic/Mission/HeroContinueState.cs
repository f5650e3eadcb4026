namespace KelGameLogic;

/// <summary>A defeated hero that waits to continue.</summary>
public sealed partial class HeroContinueState : EntityStateInstance<HeroEntity>
{
    public HeroContinueState() => Type = ObjectStateType.DIE;

    public override StateInstance? Next(GameState state)
    {
        var hero = state.Find<HeroState>(Owner.Id)!;
        return hero.Hp.CurrentHP < hero.Stats.MaxHP ? this : Owner.CreateDefaultState(state);
    }
}
