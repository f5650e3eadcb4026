namespace KelGameLogic;

/// <summary>A hero that waits while another one of its player fights.</summary>
public sealed partial class HeroBenchState : EntityStateInstance<HeroEntity>
{
    [Dump("SwitchCooldownInTag")] uint switchCooldown;

    public HeroBenchState() => Type = ObjectStateType.UNSELECTED;

    public void Init(uint startStep, HeroEntity hero, bool withCooldown)
    {
        Init(startStep, hero);
        if (withCooldown) switchCooldown = hero.Model.SwitchCooldownSteps;
    }

    /// <summary>Whether the hero may come in again.</summary>
    public bool SwitchCooldownOver(GameState state) => StartStep + switchCooldown < state.Tag + 1;

    public override StateInstance? Next(GameState state) =>
        state.Find<PlayerState>(Owner.PlayerId)?.SelectedHeroId == Owner.Id ? Owner.CreateDefaultState(state) : this;
}
