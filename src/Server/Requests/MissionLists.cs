using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Where players can fight, and how well they did there.</summary>
static class MissionLists
{
    /// <summary>Clients find chapters by their place: all are there, also those without an open mission.</summary>
    public static ResponseGetStoryMissionsT Story(Turn turn, RequestGetStoryMissionsT asked)
    {
        if (asked.Difficulty is < 1 or > 3) Turn.Refuse(INVALID_INPUT);
        var own = turn.Missions;
        var chapters = Missions(turn, MissionTypes.Story).Where(mission => mission.Difficulty == asked.Difficulty)
            .GroupBy(mission => (mission.WorldId, mission.ChapterId)).OrderBy(chapter => chapter.Key);
        return new()
        {
            Difficulty = asked.Difficulty,
            ChapterList =
            [
                .. chapters.Select(chapter => new StoryMissionChapterT
                {
                    Chapter = chapter.Key.ChapterId ?? 0,
                    MissionList = [.. chapter.OrderBy(mission => mission.ZoneId).Where(own.IsOpen).Select(Show)],
                }),
            ],
        };

        StoryMissionT Show(MissionMaster mission) =>
            new() { Id = mission.Id, Eval = own.Eval(mission.Id), RemainShard = Draw.ShardsLeft(turn, mission) };
    }

    public static ResponseGetDailyMissionT Daily(Turn turn, RequestGetDailyMissionT asked) => new()
    {
        MissionList = [Group(turn, Missions(turn, MissionTypes.Daily), TriesLeft(turn), turn.Rules.DailyTries)],
        ResetTime = turn.Calendar.DayEnds,
    };

    /// <summary>All daily missions share their tries.</summary>
    public static int TriesLeft(Turn turn) =>
        Math.Max(0, turn.Rules.DailyTries - (int)turn.Counters.Of(Limits.DailyTries, turn.Calendar.Today));

    /// <summary>Each day another villain is featured.</summary>
    public static ResponseGetShowdownMissionT Showdown(Turn turn, RequestGetShowdownMissionT asked)
    {
        var villains = Missions(turn, MissionTypes.Showdown).GroupBy(mission => mission.GroupId)
            .Select(villain => Group(turn, villain, ShowdownRewardsLeft(turn, villain.Key), turn.Rules.ShowdownRewards)).ToList();
        if (villains.Count > 0) villains[turn.Calendar.DayNumber % villains.Count].IsFeatured = true;
        return new() { MissionList = villains, ResetAt = turn.Calendar.DayEnds };
    }

    public static int ShowdownRewardsLeft(Turn turn, long villain) =>
        Math.Max(0, turn.Rules.ShowdownRewards - (int)turn.Counters.Of(Limits.Villain(villain), turn.Calendar.Today));

    static IEnumerable<MissionMaster> Missions(Turn turn, int type) =>
        turn.Tables.Of<MissionMaster>().Where(mission => mission.Type == type);

    static LimitedMissionGroupT Group(Turn turn, IEnumerable<MissionMaster> missions, int left, int limit) => new()
    {
        GroupId = missions.First().GroupId,
        EntryAvailable = left,
        EntryLimit = limit,
        MissionList = [.. missions.Select(mission => new LimitedMissionT
        {
            MissionId = mission.Id,
            Difficulty = mission.Difficulty,
            Eval = turn.Missions.Eval(mission.Id),
        })],
    };
}
