using System.Globalization;

namespace KelGameLogic.Tests;

/// <summary>A whole mission is the same wherever, whenever and however late it is computed.</summary>
public class LongMissionTests
{
    const uint LongestDelay = LongBattle.SnapshotCount - 2 - LongBattle.Reaction;

    /// <summary>Looking at some steps is enough, since no difference passes.</summary>
    const uint Stride = 10;

    /// <summary>The digests when every command comes in time.</summary>
    static readonly Lazy<string[]> alone = new(() => Digests(new LongBattle(isCoop: false).Play())),
        coop = new(() => Digests(new LongBattle(isCoop: true).Play()));

    static string[] Digests(IEnumerable<GameState> worlds) =>
        [.. worlds.Where(world => world.Tag % Stride == 0).Select(world => GameStateDigest.Of(world).Md5Hex)];

    static void AssertOriginal(bool isCoop, Func<IEnumerable<GameState>> play)
    {
        if ((isCoop ? coop : alone).Value.SequenceEqual(Digests(play()))) return;
        foreach (var (expected, actual) in new LongBattle(isCoop).Play().Zip(play())) Same.Worlds(expected, actual);
        Assert.Fail("One of the battles is longer");
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, 5)]
    [InlineData(false, LongestDelay)]
    [InlineData(true, 1)]
    [InlineData(true, 5)]
    [InlineData(true, LongestDelay)]
    public void CommandsMayComeLate(bool isCoop, uint delay) =>
        AssertOriginal(isCoop, () => new LongBattle(isCoop).Play(delay));

    [Theory, InlineData(false), InlineData(true)]
    public void ObjectsMayBeUsedAgain(bool isCoop) =>
        AssertOriginal(isCoop, () => new LongBattle(isCoop, recycling: false).Play());

    [Theory, InlineData(false), InlineData(true)]
    public void BattlesDoNotTouchEachOther(bool isCoop)
    {
        AssertOriginal(isCoop, () =>
        {
            var other = new LongBattle(!isCoop).Play(delay: 3).GetEnumerator();
            return new LongBattle(isCoop).Rehearse().Play().Where(_ => other.MoveNext() || true);
        });
    }

    [Theory, InlineData(false), InlineData(true)]
    public void ServerAndClientAgreeOverABadLine(bool isCoop)
    {
        var line = new BadLine(isCoop);
        foreach (var (server, client) in line.Play()) Same.Worlds(server, client);
        Assert.Equal((false, line.Server.Result), (line.Client.IsRunning, line.Client.Result));
        AssertOriginal(isCoop, () => new BadLine(isCoop).Play().Select(worlds => worlds.Client));
    }

    /// <summary>Unlike any real culture, this one writes even the minus sign in its own way.</summary>
    static CultureInfo Strange()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.NumberFormat = new() { NegativeSign = "~", NumberDecimalSeparator = "'", NumberGroupSeparator = "." };
        return culture;
    }

    [Theory, InlineData(false), InlineData(true)]
    public void TheMissionIsTheOneThatIsStored(bool isStrangeCulture)
    {
        const int every = 100;
        CultureInfo.CurrentCulture = isStrangeCulture ? Strange() : CultureInfo.InvariantCulture;
        string file = Path.Combine(AppContext.BaseDirectory, "Playthrough", "LongMission.digests.txt");
        string played = string.Concat(((bool[])[false, true]).SelectMany(isCoop => new LongBattle(isCoop).Play()
            .Where(world => world.Tag % every == 0)
            .Select(world => $"{(isCoop ? "coop" : "alone")} {world.Tag} {GameStateDigest.Of(world).Md5Hex}\n")));
        Assert.True(File.ReadAllText(file) == played,
            $"The battle's results have changed. If that is on purpose, store in {Path.GetFileName(file)}:\n{played}");
    }
}
