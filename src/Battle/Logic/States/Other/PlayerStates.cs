namespace KelGameLogic;

/// <summary>The player goes on after a defeat.</summary>
public sealed class PlayerContinueStateData : ActionStateData<PlayerContinueState>;

/// <summary>Alone, a player gets all heroes back and the whole time of the level; among others the first hero.</summary>
public sealed partial class PlayerContinueState : ActionStateInstance
{
    public override StateInstance? Next(GameState state)
    {
        if (state.Tag == StartStep) Restore(state);
        return Owner.CreateDefaultState(state);
    }

    void Restore(GameState state)
    {
        if (state.Logic.HasSeveralPlayers)
        {
            foreach (var player in state.Logic.Players)
                if (player.PlayerId == Owner.PlayerId && player.HeroIds.Count > 0) Restore(player.HeroIds[0], state);
            return;
        }
        foreach (uint hero in state.Logic.Players[0].HeroIds) Restore(hero, state);
        // Who only has to hold out would have to begin anew.
        if (!state.Mission.Level.IsWonByTime) state.Mission.StartClock(state.Tag);
    }

    static void Restore(uint hero, GameState state) => state.Find<HeroState>(hero)?.RestoreFull(resetActions: true);
}

/// <summary>Switches a player's automatic play on or off.</summary>
public sealed class ChangeAutoPlayData : ActionStateData<ChangeAutoPlayState>
{
    [StorageKey("enable_autoplay")] public bool IsOn { get; init; }
}

public sealed partial class ChangeAutoPlayState : ActionStateInstance
{
    public new ChangeAutoPlayData Data => (ChangeAutoPlayData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        if (state.Find(Owner.Id) is PlayerState player)
        {
            if (Data.IsOn && !player.IsAutoBattle) CountActivation(state);
            player.IsAutoBattle = Data.IsOn;
        }
        else LogicLog.Error($"owner is not player snapshot {Owner.Id}");
        return Owner.CreateDefaultState(state);
    }

    static void CountActivation(GameState state)
    {
        if (state.Statistics is { } statistics) statistics.CountAutoPlayActivation(state.Tag);
        else LogicLog.Error($"can not find statistic data for gamesnapshot {state.Tag}");
    }
}
