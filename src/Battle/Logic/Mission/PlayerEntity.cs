namespace KelGameLogic;

/// <summary>A player as part of the battle: it owns heroes and changes between them.</summary>
public sealed class PlayerEntity(GameLogicFacade logic, PlayerInfoData info, bool isAutoBattle)
    : Entity(logic, info.PlayerID, info.PlayerID, TeamOf(info))
{
    public bool IsAutoBattle { get; } = isAutoBattle;

    /// <summary>In the order in which they take turns.</summary>
    public List<uint> HeroIds { get; } = [];

    public ActionData? SwitchHeroAction { get; } = logic.Data.GetData<ActionData>(logic.GameData.SwitchHeroActionId);
    public ActionData? ContinueAction { get; } = logic.Data.GetData<ActionData>(logic.GameData.ContinueActionId);
    public ActionData? AutoPlayOnAction { get; } = logic.Data.GetData<ActionData>(logic.GameData.AutoPlayOnActionId);
    public ActionData? AutoPlayOffAction { get; } = logic.Data.GetData<ActionData>(logic.GameData.AutoPlayOffActionId);

    /// <summary>Players whose room names no team fight together.</summary>
    public static uint TeamOf(PlayerInfoData info) => Math.Max(Teams.Players, info.TeamID);

    public override EntityState CreateInitialState(GameState state)
    {
        var player = state.Pool.Take<PlayerState>();
        player.Init(this, state);
        return player;
    }

    public override StateInstance CreateDefaultState(GameState state)
    {
        var main = state.Pool.Take<PlayerMainState>();
        main.Init(state.Tag + 1, this);
        return main;
    }
}
