using System.Text.RegularExpressions;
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

    /// <param name="sound">Matches what the table has, whatever its numbers and further rows are.</param>
    [Theory]
    [InlineData("ranks", @"^(\d+,\d+),\d+", "$1,many", "shards: 'many' is no number")]
    [InlineData("challenges", @"^(\d+,[^,]+),\d+", "$1,1O", "goals: '1O")]
    [InlineData("items", "^gold,", "diamonds,", "diamonds is there twice")]
    [InlineData("loot", "plum ", "plumm ", "there is no item 'plumm'")]
    [InlineData("loot", @"plum (\d+)(@[\d.]+)?", "plum $1@1.2.3", "isn't written as an item and its number")]
    [InlineData("numbers", @"^playerStepByCube,[\d.]+", "playerStepByCube,-1", "'-1' is no number that fits here")]
    [InlineData("loot", @"(\$material1 \d+)@\d+", "$1@1", "Chance: the chances make")]
    [InlineData("enemies", @"^(\d+),\d+", "$1,99", "Type: 99 is not in EnemyTypeMaster")]
    [InlineData("shop", @"shop_text_\d+", "shop_text_soup", "Description: there is no text #shop_text_soup")]
    [InlineData("shop", @"gold,\d+,(.*),plum \d+", "gold,99,$1,plum 10", "CostAmount: it costs 99 gold, and what it holds sells for 100")]
    [InlineData("story", @"^(\d+,\d+),\d+", "$1,9999", "ClientMissionId: there is no battle 9999")]
    [InlineData("gear-levels", @"^(1,\d+),0", "$1,50", "GoldCost: the first level must be free")]
    [InlineData("items", "^ticket,", "bell,599999,5,2,5,,599999\nticket,", "ItemMaster 599999.Id: nothing needs it")]
    [InlineData("items", "^ticket,", "bun,899999,8,1,5,9,899999\nticket,", "ItemMaster 899999.Id: it can only be bought")]
    [InlineData("items", "^ticket,", "bun,899999,8,1,5,9,899999\nticket,", "ItemMaster 899999.IconId: it has no picture")]
    public void AFaultIsToldWithItsLine(string table, string sound, string broken, string finding)
    {
        int line = Damage(table, sound, broken);
        Assert.Contains(Check(folder), found => found.Contains($"{table}.csv({line}): error : ") && found.Contains(finding));
    }

    /// <summary>What is wrong only together with another table, or in none of the rows.</summary>
    [Theory]
    [InlineData("heroes", "guild", "gild", "heroes", "guild is missing")]
    [InlineData("gear", @"^legs,\d+", "legs,99", "heroes", "GearActionId: the battles have no action 10199")]
    [InlineData("types", "^ShopCostTypeMaster,2,", "ShopCostTypeMaster,4,", "shop", "the game can't take gold")]
    [InlineData("worlds", "^10003,", "10004,", "worlds", "10003 is missing, which the game names by its number")]
    [InlineData("tasks", @",week,tasks,\d+", ",week,tasks,1", "tasks", "MetricGoalNum: the bar of the week has marks at")]
    public void AFaultThatShowsElsewhereIsToldThere(string table, string sound, string broken, string place, string finding)
    {
        Damage(table, sound, broken);
        Assert.Contains(Check(folder), found => found.Contains($"{place}.csv(") && found.Contains(finding));
    }

    /// <summary>Replaces the first place that matches.</summary>
    /// <returns>The line in which it stands.</returns>
    int Damage(string table, string sound, string broken)
    {
        foreach (string file in Directory.EnumerateFiles(Path.Combine(content, "masters")))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        string path = Path.Combine(folder, table + ".csv"), text = File.ReadAllText(path);
        var match = Regex.Match(text, sound, RegexOptions.Multiline);
        Assert.True(match.Success, $"{table}.csv has no '{sound}'");
        File.WriteAllText(path, text[..match.Index] + match.Result(broken) + text[(match.Index + match.Length)..]);
        return text.AsSpan(0, match.Index).Count('\n') + 1;
    }
}
