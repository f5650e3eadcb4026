namespace KelGameLogic;

/// <summary>Changes the hero on the field.</summary>
static class HeroSwitch
{
    public static void SendIn(GameState state, PlayerState player, HeroState hero, FVector place)
    {
        player.SelectedHeroIndex = player.Entity.HeroIds.IndexOf(hero.Id);
        hero.MoveTo(place);
        hero.Machine.ForgetBufferedAction();
        if (CreateEntrance(state, hero, place) is { } entrance) hero.PushState(entrance, state);
    }

    /// <summary>Comes after the next hero was sent in.</summary>
    public static void SendOut(GameState state, HeroState hero)
    {
        if (CreateState(state, hero, hero.Entity.Model.SwitchOutActionId, hero.Position.End) is { } farewell)
            hero.PushState(farewell, state);
        else hero.OfferNext(hero.Entity.CreateDefaultState(state), state);
    }

    /// <summary>What the hero does first on the field; null when it has no action for that.</summary>
    public static StateInstance? CreateEntrance(GameState state, HeroState hero, FVector place) =>
        CreateState(state, hero, hero.Entity.Model.SwitchInActionId, place);

    /// <summary>Not the first state of a command, so that it isn't reported as an action of the player.</summary>
    static ActionStateInstance? CreateState(GameState state, HeroState hero, uint actionId, FVector place)
    {
        var command = new PlayerActionData(state.Logic.Data, actionId, hero.Id, hero.PlayerId, 0, place, state.Tag);
        var context = new ActionContext(state, command);
        return command.Action?.SelectStartState(state, context)?.CreateState(state.Tag, hero.Entity, context,
            isFirstState: false);
    }
}
