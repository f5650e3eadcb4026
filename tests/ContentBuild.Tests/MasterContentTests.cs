using Vorsk.ContentBuild.Battle;
using Vorsk.ContentBuild.Masters;

namespace Vorsk.ContentBuild.Tests;

public sealed class MasterContentTests : IDisposable
{
    static readonly string content = GameContent.Folder;
    static readonly BattleSources battles = BattleSources.Read(Path.Combine(content, "battle"));

    /// <summary>A copy of the tables, to be broken.</summary>
    readonly string folder = Directory.CreateTempSubdirectory("masters").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static IReadOnlyList<string> Check(string masters)
    {
        try
        {
            var draft = MasterBuild.Run(masters, battles);
            return MasterCheck.Run(draft, MasterSurroundings.Read(content, battles, draft));
        }
        catch (ContentException fault)
        {
            return [fault.Message];
        }
    }

    /// <summary>Each line of the failure names a file, a line and a column.</summary>
    [Fact]
    public void EverythingToEarnAndToBuyFitsTogether()
    {
        var findings = Check(Path.Combine(content, "masters"));
        Assert.True(findings.Count == 0, string.Join(Environment.NewLine, findings));
    }

    [Theory]
    [InlineData("heroes", "guild", "gild", "heroes.csv(2): error : guild is missing")]
    [InlineData("ranks", "2,20,15,2000", "2,20,many,2000", "ranks.csv(3): error : shards: 'many' is no number")]
    [InlineData("challenges", "10 50 100", "10 5O 100", "challenges.csv(2): error : goals: '10 5O 100")]
    [InlineData("items", "gold,100002", "diamonds,100002", "items.csv(3): error : diamonds is there twice")]
    [InlineData("loot", "plum 10", "plumm 10", "loot.csv(11): error : there is no item 'plumm'")]
    [InlineData("enemies", "501,1", "501,7", "enemies.csv(2): error : EnemyMaster 501.Type: 7 is not in EnemyTypeMaster")]
    [InlineData("shop", "shop_text_103002", "shop_text_soup",
        "shop.csv(11): error : ShopMaster 103002.Description: there is no text #shop_text_soup")]
    [InlineData("story", "1,1,1101", "1,1,1199",
        "story.csv(2): error : MissionMaster 101010101.ClientMissionId: there is no battle 1199")]
    [InlineData("gear", "legs,64", "legs,65",
        "heroes.csv(2): error : HeroMaster 101.GearActionId: the battles have no action 10165")]
    [InlineData("worlds", "10003,2", "10004,2",
        "worlds.csv(2): error : WorldMaster 1.Id: 10003 is missing, which the game names by its number")]
    [InlineData("loot", "$material1 2@31", "$material1 2@30",
        "story.csv(6): error : RewardLineupMaster 1010105011.Chance: the chances make 99 percent")]
    [InlineData("tasks", "101,week,tasks,6", "101,week,tasks,5",
        "MetricGoalNum: the bar of the week has marks at 6, 12, 18, 24, 30")]
    [InlineData("gear-levels", "1,1,0,,0,0", "1,1,50,,0,0",
        "gear-levels.csv(3): error : HeroGearGrowthMaster 10161.GoldCost: the first level must be free")]
    [InlineData("items", "ticket,900001,9", "bell,500061,5,2,5,,500051\nticket,900001,9",
        "items.csv(10): error : ItemMaster 500061.Id: nothing needs it")]
    [InlineData("items", "ticket,900001,9", "bun,800004,8,1,5,9,800001\nticket,900001,9",
        "items.csv(10): error : ItemMaster 800004.Id: it can only be bought")]
    [InlineData("items", "ticket,900001,9", "bun,800004,8,1,5,9,800001\nticket,900001,9",
        "items.csv(10): error : ItemMaster 800004.IconId: it has no picture")]
    public void EachKindOfFaultIsFoundInItsPlace(string table, string sound, string broken, string finding)
    {
        foreach (string file in Directory.EnumerateFiles(Path.Combine(content, "masters")))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        string path = Path.Combine(folder, table + ".csv"), text = File.ReadAllText(path);
        Assert.Contains(sound, text);
        File.WriteAllText(path, text.Replace(sound, broken));

        Assert.Contains(Check(folder), found => found.Contains(finding));
    }
}
