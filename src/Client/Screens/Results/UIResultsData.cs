using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>How a battle went, as the pages after it tell.</summary>
public sealed record UIResultsData
{
    public bool IsVictory => StarRating > 0;

    /// <summary>The player wants to prepare the mission once more.</summary>
    public bool IsRetry { get; init; }

    /// <summary>1 to 3 for a victory, 0 for a defeat.</summary>
    public int StarRating { get; init; }
    public IReadOnlyList<HeroResultData> HeroList { get; init; } = [];

    /// <summary>The row of the mission; -1 for a battle that nobody chose.</summary>
    public long MissionID { get; init; } = -1;
    public TimeSpan TimeFinished { get; init; }
    public BattleSimulation.Mode BattleMode { get; init; } = BattleSimulation.Mode.Singleplayer;

    /// <summary>Foes that the heroes have defeated.</summary>
    public int Kills => HeroList.Sum(hero => hero.KillCount);

    /// <summary>A battle that the player fought alone.</summary>
    public static UIResultsData Of(
        GameLogicFacade logic, BattleSimulation.Mode mode, uint lastStep, BattleRoomInfoDataManager room)
    {
        var heroes = StatisticReport.Build(logic).Heroes.Values;
        return new()
        {
            StarRating = Math.Max((int)logic.Result, 0),
            HeroList = [.. heroes.Select(static hero => HeroResultData.Of(hero)).OfType<HeroResultData>()],
            MissionID = room.Mission?.Id ?? -1,
            TimeFinished = DurationOf(lastStep),
            BattleMode = mode,
        };
    }

    /// <summary>A battle of several players, as the server saw it.</summary>
    public static UIResultsData Of(GameFinishedData finish, BattleRoomInfoDataManager room) => new()
    {
        StarRating = Math.Max((int)finish.Result, 0),
        HeroList = [.. finish.Heroes
            .Select(hero => HeroResultData.Of(hero, PlayerOf(hero.HeroId, room.Data))).OfType<HeroResultData>()],
        MissionID = room.Mission?.Id ?? -1,
        TimeFinished = DurationOf(finish.FinishTag),
        BattleMode = BattleSimulation.Mode.Showdown_Multi,
    };

    static TimeSpan DurationOf(uint steps) => TimeSpan.FromMilliseconds((long)steps * GameLogicFacade.StepMilliseconds);

    static string PlayerOf(uint hero, BattleRoomInfoData room) =>
        room.PlayerInfoDataList.Find(player => player.HeroList is [var only] && only.HeroID == hero)?.UserName ?? "";
}

/// <summary>What a hero did in a battle.</summary>
public sealed record HeroResultData(long HeroMetaID, string PlayerName, float DamagePercent, int DeathCount, int KillCount)
{
    /// <summary>Null for a hero that players can't own.</summary>
    public static HeroResultData? Of(HeroStatisticData hero, string player = "") =>
        App.Tables.GetHeroMetaID(hero.HeroId) is > 0 and var id
            ? new(id, player, hero.DamagePercent, hero.DeathCount, hero.KillCount) : null;
}
