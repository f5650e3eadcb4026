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
        string content = GameContent.Folder;
        var masters = MasterBuild.Run(content);
        var texts = MasterSurroundings.Read(content, BattleSources.Read(Path.Combine(content, "battle")), masters).Texts;
        var skillWays = masters.Of<HeroSkillMaster>()
            .GroupBy(way => way.GroupId, (_, ways) => ways.Select(way => (uint)way.ActionId!).ToArray()).ToArray();
        var findings = BattleCheck.Run(new BattleData(BattleTable.BuildAll(Path.Combine(content, "battle"))), texts, skillWays);
        Assert.True(findings.Count == 0, string.Join(Environment.NewLine, findings));
    }
}
