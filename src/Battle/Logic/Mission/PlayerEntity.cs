namespace KelGameLogic;

/// <summary>A player as part of the battle: it owns heroes and changes between them.</summary>
public sealed class PlayerEntity(GameLogicFacade logic, PlayerInfoData info, bool isAutoBattle)
    : Entity(logic, info.PlayerID, info.PlayerID, info.TeamID)
{
    public bool IsAutoBattle { get; } = isAutoBattle;

    /// <summary>In the order in which they take turns.</summary>
    public List<uint> HeroIds { get; } = [];

    public override EntityState CreateInitialState(GameState state)
    {
        var player = state.Pool.Take<PlayerState>();
        player.Init(this);
        return player;
    }
}
