namespace Vorsk.Game.Tests;

public class GameOptionsTests
{
    [Fact]
    public void ReadsAnUnattendedMission()
    {
        var options = GameOptions.Parse(["--mission", "3", "--auto", "--exit-at-end", "--shots", "pictures", "--size", "1280x720"]);
        Assert.Equal((3, true, true, "pictures", (1280, 720)),
            (options.Mission, options.Auto, options.ExitAtEnd, options.Shots, options.Size));
    }

    [Theory]
    [InlineData("--size", "big")]
    [InlineData("--size", "0x720")]
    [InlineData("--mission", "first")]
    [InlineData("--shots")]
    [InlineData("--fast")]
    public void SaysWhatIsWrong(params string[] arguments) =>
        Assert.Contains(arguments[^1], Assert.Throws<FormatException>(() => GameOptions.Parse(arguments)).Message);
}
