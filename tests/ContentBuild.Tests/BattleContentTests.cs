using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Tests;

public class BattleContentTests
{
    /// <summary>Reads all records of the game. Each line of the failure names a file, a record and a key.</summary>
    [Fact]
    public void EverythingThatIsWrittenForBattlesMakesSense()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Vorsk.slnx"))) folder = folder.Parent!;
        var findings = BattleCheck.Run(new BattleData(BattleTable.BuildAll(Path.Combine(folder.FullName, "content", "battle"))));
        Assert.True(findings.Count == 0, string.Join(Environment.NewLine, findings));
    }
}
