namespace KelGameLogic;

/// <summary>What a player does all the time: when the hero on the field is defeated, the next one comes in.</summary>
public sealed partial class PlayerMainState : EntityStateInstance<PlayerEntity>
{
    public PlayerMainState() => Type = ObjectStateType.IDLE;

    public override StateInstance? Next(GameState state)
    {
        var player = state.Find<PlayerState>(Owner.Id)!;
        player.UpdateNoMoreHeroTag(state);
        if (player.SelectedHero(state) is { IsDead: true } defeated
            && state.Find<HeroState>(player.NextAvailableHeroId(state)) is { } next)
        {
            HeroSwitch.SendIn(state, player, next, defeated.Position.Start);
        }
        return this;
    }
}
