using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>The missions that are open to the player, as the server last told of them.</summary>
public sealed class Missions
{
    readonly Dictionary<int, ResponseGetStoryMissionsT> story = [];

    public static Missions Instance => SingleInstances.Get<Missions>();

    /// <summary>The daily missions with the tries that are left; null before they have come.</summary>
    public ResponseGetDailyMissionT? Daily { get; private set; }

    public LimitedMissionGroupT? DailyGroup => Daily?.MissionList?.LastOrDefault(static group => group is not null);

    /// <summary>The villains of the day; null before they have come.</summary>
    public ResponseGetShowdownMissionT? Showdowns { get; private set; }

    /// <summary>A list has come.</summary>
    public event Action? Changed;

    public void Take(ResponseGetStoryMissionsT list, int difficulty)
    {
        story[difficulty] = list;
        Changed?.Invoke();
    }

    public void Take(ResponseGetDailyMissionT list)
    {
        Daily = list;
        Changed?.Invoke();
    }

    public void Take(ResponseGetShowdownMissionT list)
    {
        Showdowns = list;
        Changed?.Invoke();
    }

    /// <summary>The server has taken tries of the day. The list that says so comes later, if at all.</summary>
    public void TakeTries(MissionMaster mission, int number)
    {
        if (mission.Type != MissionTypes.Daily || DailyGroup is not { } group) return;
        group.EntryAvailable = Math.Max(0, group.EntryAvailable - number);
        Changed?.Invoke();
    }

    /// <summary>Has the list come anew in which a mission stands, as after a battle there. Nobody waits for it.</summary>
    public void Refresh(MissionMaster mission)
    {
        if (mission.Type == MissionTypes.Story)
            Ask(new GetStoryMissions(mission.Difficulty), list => Take(list, mission.Difficulty));
        if (mission.Type == MissionTypes.Daily) Ask(new GetDailyMissions(), Take);
    }

    static void Ask<T>(Message<T> message, Action<T> take) where T : class
    {
        message.OnError = null;
        message.OnWWWError = null;
        message.OnResponse += take;
        message.Send();
    }

    /// <summary>The story's chapters in one difficulty; null before they have come.</summary>
    public ResponseGetStoryMissionsT? Story(int difficulty) => story.GetValueOrDefault(difficulty);

    /// <summary>What the server knows of a mission; null for one that isn't open.</summary>
    public StoryMissionT? FindStory(long missionId)
    {
        foreach (var list in story.Values)
            foreach (var mission in All(list))
                if (mission.Id == missionId) return mission;
        return null;
    }

    public LimitedMissionT? FindDaily(long missionId) => Daily?.MissionList?.OfType<LimitedMissionGroupT>()
        .SelectMany(static group => group.MissionList ?? []).LastOrDefault(mission => mission?.MissionId == missionId);

    /// <summary>A villain by his place in the server's list.</summary>
    public LimitedMissionGroupT? ShowdownGroup(int index) => Showdowns?.MissionList?.ElementAtOrDefault(index);

    /// <summary>The way to fight a villain in one difficulty.</summary>
    public MissionMaster? FindShowdown(int index, int difficulty) =>
        App.Tables.GetMissionMaster(ShowdownGroup(index)?.MissionList?.Find(mission =>
            mission?.Difficulty == difficulty)?.MissionId);

    /// <summary>All missions of a list in their order.</summary>
    public static IEnumerable<StoryMissionT> All(ResponseGetStoryMissionsT list) =>
        (list.ChapterList ?? []).OfType<StoryMissionChapterT>()
            .SelectMany(static chapter => (chapter.MissionList ?? []).OfType<StoryMissionT>());
}
