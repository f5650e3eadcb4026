namespace KelGameLogic;

/// <summary>What a room must keep to, so that a battle can be started from it.</summary>
static class RoomRules
{
    /// <summary>Objects that appear during a battle have higher ids.</summary>
    const uint LastInitialId = 100;

    /// <summary>Why no battle can be started; null when one can.</summary>
    public static string? FindFault(BattleRoomInfoData room, MstDataManager data)
    {
        var players = room.PlayerInfoDataList;
        if (players.Count == 0) return "the room has no players";
        if (players.Count > 1 && players.Exists(player => player.HeroList.Count > 1))
            return "with several players each brings one hero";

        uint[] ids = [.. players.Select(player => player.PlayerID), .. players.SelectMany(HeroObjectIds)];
        if (ids.Distinct().Count() < ids.Length || ids.Contains(0u) || ids.Max() > LastInitialId)
            return "the players' ids don't fit together";

        if (data.GetData<MissionData>(room.MissionID) is not { } mission) return $"there is no mission {room.MissionID}";
        if (mission.LevelIds.Length == 0) return $"mission {mission.Id} has no levels";
        foreach (uint id in mission.LevelIds)
            if (data.GetData<LevelData>(id) == null) return $"there is no level {id}";
        foreach (var hero in players.SelectMany(player => player.HeroList))
            if (data.GetData<HeroMstData>(hero.HeroID) == null) return $"there is no hero {hero.HeroID}";
        return null;
    }

    static IEnumerable<uint> HeroObjectIds(PlayerInfoData player) =>
        Enumerable.Range(0, player.HeroList.Count).Select(index => HeroEntity.ObjectIdOf(player, index));
}
