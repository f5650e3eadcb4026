namespace Vorsk.Game.Tests;

public class GameOptionsTests
{
    [Fact]
    public void ReadsAnUnattendedMission()
    {
        var options = GameOptions.Parse(["--mission", "3", "--auto", "--exit-at-end", "--shots",
            "pictures", "--size", "1280x720"]);
        Assert.Equal((3, true, true, "pictures", (1280, 720)),
            (options.Mission, options.Auto, options.ExitAtEnd, options.Shots, options.Size));
    }

    [Theory]
    [InlineData("friend.example", "friend.example", 5055)]
    [InlineData("192.168.1.5:6000", "192.168.1.5", 6000)]
    [InlineData("[fe80::1]:6000", "[fe80::1]", 6000)]
    public void FindsAFriendsServer(string typed, string host, int port)
    {
        string code = new('a', 32);
        var pass = GameOptions.Parse(["--connect", $"{typed}/{code}"]).Guest!;
        Assert.Equal((host, port, code, $"{typed}/{code}"), (pass.Host, pass.Port, pass.Code.Text, $"{pass}"));
    }

    [Theory]
    [InlineData("", "[::]:5055")]
    [InlineData("192.168.1.5", "192.168.1.5:5055")]
    [InlineData("192.168.1.5:6000", "192.168.1.5:6000")]
    public void AHostListensWhereHeSaysAndElseWhereFriendsLookFirst(string typed, string address) =>
        Assert.Equal(address, $"{GameOptions.Parse(["--server", typed]).Server}");

    [Theory]
    [InlineData("--size", "big")]
    [InlineData("--size", "0x720")]
    [InlineData("--mission", "first")]
    [InlineData("--shots")]
    [InlineData("--connect", "friend.example/beef")]
    [InlineData("--server", "here")]
    [InlineData("--server", "6000")]
    [InlineData("--state", "elsewhere")]
    [InlineData("--fast")]
    public void SaysWhatIsWrong(params string[] arguments) =>
        Assert.Contains(arguments[^1], Assert.Throws<FormatException>(() => GameOptions.Parse(arguments)).Message);
}
