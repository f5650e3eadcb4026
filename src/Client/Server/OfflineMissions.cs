using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace endpoint;

/// <summary>The missions of a game without a server: the first one is open, and can be won as often as one likes.</summary>
public static class OfflineMissions
{
    /// <summary>How many are open.</summary>
    public static int Opened
    {
        get => SingleInstances.Get<Progress>().Opened;
        set => SingleInstances.Get<Progress>().Opened = value;
    }

    public static void Answer(OfflineServer server)
    {
        server.On<GetStoryMissions>(message => new ResponseGetStoryMissionsT
        {
            ChapterList = [new()
            {
                MissionList = [.. First(message.Request.Difficulty).Select(static row => new StoryMissionT { Id = row.Id })],
            }],
        });
        server.On<GetDailyMissions>(_ => new ResponseGetDailyMissionT { MissionList = [] });
        server.On<StartMission>(_ => new ResponseStartMissionT());
        server.On<UpdateMissionResult>(_ => new ResponseEndMissionT { LootList = [] });
        server.On<BlitzMission>(message => new ResponseBlitzMissionT
        {
            LootList = [.. Enumerable.Range(0, message.Request.Number).Select(static _ => new LootListT { List = [] })],
        });
    }

    static IEnumerable<MissionMaster> First(int difficulty) =>
        App.Tables.Of<MissionMaster>().Where(static row => row.Type == MissionTypes.Story)
        .OrderBy(static row => (row.Difficulty, row.ChapterId, row.ZoneId)).Take(Opened)
        .Where(row => row.Difficulty == difficulty);

    sealed class Progress
    {
        public int Opened { get; set; } = 1;
    }
}
