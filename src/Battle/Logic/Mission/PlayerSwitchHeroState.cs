namespace KelGameLogic;

/// <summary>The player sends another hero in.</summary>
public sealed class PlayerSwitchHeroStateData : ActionStateData<PlayerSwitchHeroState>;

/// <summary>Waits until the hero on the field can be interrupted, then changes it for the one that the command names.</summary>
public sealed partial class PlayerSwitchHeroState : ActionStateInstance
{
    public override StateInstance? Next(GameState state)
    {
        var player = state.Find<PlayerState>(Owner.Id)!;
        player.UpdateNoMoreHeroTag(state);
        player.SwitchPending = IsAllowed(state, player) && !TrySwitch(state, player);
        return player.SwitchPending ? this : Owner.CreateDefaultState(state);
    }

    /// <summary>A change that has waited may always take place.</summary>
    bool IsAllowed(GameState state, PlayerState player) =>
        state.Tag != StartStep ? player.SelectedHeroId != Context.TargetId
        : player.MaySwitchTo(Context.TargetId, state)
            && state.Find(Context.TargetId)!.Running is HeroBenchState bench && bench.SwitchCooldownOver(state);

    /// <summary>The next level would cut short what both do, and begin with both on the field.</summary>
    static bool IsBetweenLevels(GameState state) => state.Mission.Running is LevelTransitionState or LevelIntroState;

    bool TrySwitch(GameState state, PlayerState player)
    {
        var leaving = player.SelectedHero(state)!;
        var coming = state.Find<HeroState>(Context.TargetId)!;
        var place = leaving.Position.End;
        coming.MoveTo(place);
        if (leaving is { IsDead: false, Running: { } running } && (IsBetweenLevels(state)
            || (HeroSwitch.CreateEntrance(state, coming, place) is { } entrance && !running.CanBeReplacedBy(entrance))))
            return false;
        HeroSwitch.SendIn(state, player, coming, place);
        HeroSwitch.SendOut(state, leaving);
        return true;
    }
}
