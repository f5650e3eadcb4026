using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Shows one of home's screens in the gallery, to a player who has come some way, and plays the server.</summary>
[Needs(typeof(MainScreen))]
public sealed class HomeSample : Component, IServer
{
    const int Won = 16;

    /// <summary>The keys of the screens by way of which the player came there, and of the screen itself.</summary>
    public string[] Path { get; set; } = [];

    /// <summary>Other questions end without a word.</summary>
    public void Send(MessageBase message)
    {
        object? answer = message switch
        {
            GetStoryMissions asked => Story(asked.Request.Difficulty),
            _ => null,
        };
        if (answer is null) message.End();
        else message.Answer(answer);
    }

    protected override void Created()
    {
        NetworkManager.Instance.Server = this;
        SingleInstances.Set(MasterTables.Load(ContentFolder.Get(MasterTables.Folder)));
        App.UserData.AccountLogin.DisplayName = "Mossback";
        App.Player.UpdateMyInfo(new() { Level = 27, Exp = 1064, Energy = 96, EnergyCap = 118, Gold = 48250, Gem = 1320 });
    }

    protected override void Started() => Get<MainScreen>()!.Open(Path);

    static ResponseGetStoryMissionsT Story(int difficulty)
    {
        var rows = App.Tables.Of<MissionMaster>().Where(row => row.Type == 1 && row.Difficulty == difficulty)
            .OrderBy(row => row.ChapterId).ThenBy(row => row.ZoneId).Take(difficulty == 1 ? Won + 1 : 0).ToList();
        return new()
        {
            ChapterList = [.. Enumerable.Range(1, StoryProgress.ChaptersPerWorld).Select(chapter => new StoryMissionChapterT
            {
                MissionList = [.. rows.Where(row => row.ChapterId == chapter)
                    .Select(row => new StoryMissionT { Id = row.Id, Eval = row == rows[^1] ? 0 : 3 - (int)(row.Id / 100 % 3 / 2), RemainShard = 3 })],
            })],
        };
    }
}
