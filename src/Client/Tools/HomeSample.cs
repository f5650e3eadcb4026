using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Lets the gallery show home's screens to a player who has come some way in the story.</summary>
[Needs(typeof(MainScreen), typeof(HeroSamples))]
public sealed class HomeSample : Component
{
    const int Won = 16;

    /// <summary>The mission of the story that he has chosen.</summary>
    public int Mission { get; set; } = Won;

    /// <summary>One that he looks for; 0 for none.</summary>
    public long Item { get; set; }

    /// <summary>How often he has just won his mission for tickets.</summary>
    public int Cleared { get; set; }

    protected override void Created()
    {
        var server = (OfflineServer)NetworkManager.Instance.Server;
        server.On<GetStoryMissions>(static asked => Story(asked.Request.Difficulty));
        var player = SamplePlayer.Create();
        player.Exp = App.Tables.Of<PlayerLevelMaster>().First(static level => level.Level == 28).NeedExp - 100;
        server.On<MyInfo>(_ => player);
        server.On<BlitzMission>(static asked => Clear(asked.Request.Number));
        Missions.Instance.Take(Story(1), 1);
        BattleRoomInfoDataManager.Instance.Choose(Rows(1).ElementAt(Mission - 1), NavigateTo.WorldSelect);
    }

    protected override void Started()
    {
        if (Item != 0) GetMore.ShowItemLocator(Item);
        if (Cleared > 0) CoreUI.ShowPage<ClearResultUI>(page =>
            page.Mission = BattleRoomInfoDataManager.Instance.Mission!).Show(Clear(Cleared));
    }

    static IEnumerable<MissionMaster> Rows(int difficulty) => App.Tables.Of<MissionMaster>()
        .Where(row => row.Type == MissionTypes.Story && row.Difficulty == difficulty).OrderBy(static row => row.ChapterId)
        .ThenBy(static row => row.ZoneId);

    static ResponseGetStoryMissionsT Story(int difficulty)
    {
        var rows = Rows(difficulty).Take(difficulty == 1 ? Won + 1 : 0).ToList();
        return new()
        {
            ChapterList = [.. Enumerable.Range(1, StoryProgress.ChaptersPerWorld).Select(chapter => new StoryMissionChapterT
            {
                MissionList = [.. rows.Where(row => row.ChapterId == chapter)
                    .Select(row =>
                        new StoryMissionT { Id = row.Id, Eval = row == rows[^1] ? 0 : StarsOf(row), RemainShard = 3 })],
            })],
        };
    }

    /// <summary>Some missions were won better than others.</summary>
    static int StarsOf(MissionMaster mission) => 3 - (int)(mission.Id / 100 % 3 / 2);

    static ResponseBlitzMissionT Clear(int rounds) => new()
    {
        PlayerExp = 60 * rounds,
        Gold = 850 * rounds,
        LootList = [.. Enumerable.Range(0, rounds).Select(static round => new LootListT
        {
            List = [new() { ItemId = 500011, Num = 1 + round % 3 }, new() { ItemId = 800001, Num = 2 }],
        })],
    };
}
