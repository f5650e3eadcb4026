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
        foreach (var info in room.PlayerInfoDataList) AddPlayer(state, info);
        return state;
    }

    static void AddPlayer(GameState state, PlayerInfoData info)
    {
        var logic = state.Logic;
        var player = new PlayerEntity(logic, info, isAutoBattle: logic.Room.PlayerInfoDataList.Count == 1 && logic.Room.IsAutoPlay);
        state.Insert(player.CreateInitialState(state));
        logic.Players.Add(player);
        for (int i = 0; i < info.HeroList.Count; i++)
        {
            var hero = new HeroEntity(logic, info, i);
            logic.Heroes.Add(hero);
            player.HeroIds.Add(hero.Id);
            state.Insert(hero.CreateInitialState(state));
        }
    }
}
