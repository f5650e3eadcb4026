namespace KelGameLogic;

/// <summary>A player's hero.</summary>
public sealed class HeroEntity(GameLogicFacade logic, PlayerInfoData player, int heroIndex)
    : UnitEntity(logic, logic.Data.GetData<HeroMstData>(player.HeroList[heroIndex].HeroID)!, player.PlayerID + (uint)heroIndex + 4, player.PlayerID, player.TeamID)
{
    public new HeroMstData Model => (HeroMstData)base.Model;

    /// <summary>Place in the player's list of heroes.</summary>
    public int HeroIndex { get; } = heroIndex;

    public HeroData HeroData { get; } = player.HeroList[heroIndex];

    public override EntityState CreateInitialState(GameState state)
    {
        var hero = state.Pool.Take<HeroState>();
        hero.Init(this, FVector.Zero, state);
        return hero;
    }
}
