using Tamrel.Vorsk.GameData.Model;
using Vorsk.ContentBuild.Battle;
using Vorsk.ContentBuild.Masters;

namespace Vorsk.ContentBuild.Tests;

public class BattleContentTests
{
    /// <summary>Reads all records of the game. Each line of the failure names a file, a record and a key.</summary>
    [Fact]
    public void EverythingThatIsWrittenForBattlesMakesSense()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Vorsk.slnx"))) folder = folder.Parent!;
        string content = Path.Combine(folder.FullName, "content");
        var masters = MasterBuild.Run(content);
        var texts = Directory.EnumerateFiles(Path.Combine(content, "texts"), "*.txt").SelectMany(TextBlock.ReadAll).Select(text => text.Heading[0])
            .Concat(masters.Texts.Select(text => text.Key)).ToHashSet();
        var skillWays = masters.Of<HeroSkillMaster>().Select(way => (uint)way.ActionId!);
        var findings = BattleCheck.Run(new BattleData(BattleTable.BuildAll(Path.Combine(content, "battle"))), texts, skillWays);
        Assert.True(findings.Count == 0, string.Join(Environment.NewLine, findings));
    }
}
