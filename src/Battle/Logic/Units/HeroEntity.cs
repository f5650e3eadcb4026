namespace KelGameLogic;

/// <summary>A player's hero.</summary>
public sealed class HeroEntity : UnitEntity
{
    public HeroEntity(GameLogicFacade logic, PlayerInfoData player, int heroIndex)
        : base(logic, ModelOf(logic, player.HeroList[heroIndex]), ObjectIdOf(player, heroIndex), player.PlayerID,
            PlayerEntity.TeamOf(player))
    {
        HeroIndex = heroIndex;
        HeroData = player.HeroList[heroIndex];
        AiId = Model.AiId;
        Actions = logic.ActionsOf(Model, [.. HeroData.SkillList, .. HeroData.GearList]);
        logic.RegisterHero(Id, HeroData.HeroID);
    }

    public new HeroMstData Model => (HeroMstData)base.Model;

    /// <summary>Place in the player's list of heroes.</summary>
    public int HeroIndex { get; }

    public HeroData HeroData { get; }

    public override ActionData[] Actions { get; }

    public override GrowthIndices Growth =>
        new((int)HeroData.HeroLevel - 1, (int)HeroData.HeroRank - 1, (int)HeroData.HeroMastery - 1);

    /// <summary>A player begins with the first hero; the others wait on the bench.</summary>
    public bool StartsBenched => HeroIndex != 0;

    /// <summary>The level to which the player has raised a skill; 0 for any other action.</summary>
    public uint GetSkillLevel(uint actionId)
    {
        foreach (var skill in HeroData.SkillList)
            if (skill.ActionID == actionId) return skill.ActionLevel;
        return 0;
    }

    public static uint ObjectIdOf(PlayerInfoData player, int heroIndex) => player.PlayerID + (uint)heroIndex + 4;

    static HeroMstData ModelOf(GameLogicFacade logic, HeroData hero) =>
        logic.Data.GetData<HeroMstData>(hero.HeroID)
            ?? throw new ArgumentException($"There is no hero {hero.HeroID} in the master data.");

    public override EntityState CreateInitialState(GameState state)
    {
        var hero = state.Pool.Take<HeroState>();
        hero.Init(this, BattleMap.HeroSpawnPosition, state);
        return hero;
    }

    /// <summary>
    /// The hero on the field goes on with the cast that was refused last, if it can start now. The others wait on the bench.
    /// </summary>
    public override StateInstance? CreateDefaultState(GameState state)
    {
        if (state.Find<PlayerState>(PlayerId) is { } player && player.SelectedHeroId == Id)
            return state.Find(Id)?.Machine.TakeBufferedAction(state) ?? base.CreateDefaultState(state);
        var bench = state.Pool.Take<HeroBenchState>();
        bench.Init(state.Tag + 1, this, withCooldown: false);
        return bench;
    }
}
