namespace KelGameLogic;

/// <summary>Makes the world of step 1 from the room: the mission, its players and their heroes.</summary>
static class InitialGameState
{
    public static GameState Create(GameLogicFacade logic, BattleRoomInfoData room)
    {
        var state = new GameState(logic) { Tag = 1 };
        logic.Current = state;
        logic.Mission = new MissionEntity(logic, room);
        state.Insert(logic.Mission.CreateInitialState(state));
        for (int i = 0; i < room.PlayerInfoDataList.Count; i++)
            AddPlayer(state, room.PlayerInfoDataList[i], StartPosition(logic.Mission, i));
        return state;
    }

    /// <summary>All players begin at the first place, when the level has one for each of them.</summary>
    static FVector StartPosition(MissionEntity mission, int playerIndex) =>
        mission.Levels is [{ HeroStartPositions: var places }, ..] && playerIndex < places.Length ? places[0] : FVector.Zero;

    static void AddPlayer(GameState state, PlayerInfoData info, FVector position)
    {
        var logic = state.Logic;
        var player = new PlayerEntity(logic, info,
            isAutoBattle: logic.Room.PlayerInfoDataList.Count == 1 && logic.Room.IsAutoPlay);
        state.Insert(player.CreateInitialState(state));
        logic.Players.Add(player);
        for (int i = 0; i < info.HeroList.Count; i++)
        {
            var entity = new HeroEntity(logic, info, i);
            logic.Heroes.Add(entity);
            player.HeroIds.Add(entity.Id);
            var hero = state.Pool.Take<HeroState>();
            hero.Init(entity, position, state);
            state.Insert(hero);
            hero.StartLearnedActions(state);
        }
    }
}
