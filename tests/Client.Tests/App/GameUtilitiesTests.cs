using System.Globalization;
using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class GameUtilitiesTests
{
    [Fact]
    public void CurvesAreReadFromTimeZeroOverTheirLength()
    {
        var curve = new Curve(new CurveKey(1, 10, 0, 0), new CurveKey(3, 20, 0, 0));
        Assert.Equal(curve.At(1), GameUtilities.GetCurveProgress(curve, 0.5f));
        Assert.Equal(curve.At(2), GameUtilities.GetCurveProgress(curve, 1));
        Assert.Equal((0, 0), (GameUtilities.GetCurveProgress(null, 1), GameUtilities.GetCurveProgress(new(), 1)));
    }

    [Theory]
    [InlineData(1023, "1023 Bytes")]
    [InlineData(1024, "1.00 KB")]
    [InlineData(1048575, "1024.00 KB")]
    [InlineData(1572864, "1.50 MB")]
    public void SizesAreToldInTheirUnit(ulong bytes, string text)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.Equal(text, GameUtilities.GetSizeText(bytes));
    }

    [Fact]
    public void VectorsComeBackFromStoredText()
    {
        var vector = new Vector2(1.5f, -2);
        Assert.Equal(vector, GameUtilities.DeserializeV2(JsonText.FromJson(JsonText.ToJson(GameUtilities.Serialize(vector)))!));
        Assert.Equal(default, GameUtilities.DeserializeV2(new Dictionary<string, object?>()));
    }

    [Theory]
    [InlineData(1.9, 1)]
    [InlineData(-0.5, -1)]
    public void SecondsSince1970AreRoundedDown(double exact, double whole) =>
        Assert.Equal(whole, TimeUtil.ToEpochSeconds(TimeUtil.FromEpochSeconds(exact)));

    [Theory]
    [InlineData("example.org", "http://example.org")]
    [InlineData("example.org:8080", "http://example.org:8080")]
    [InlineData("https://example.org", "https://example.org")]
    [InlineData("://example.org", "http://example.org")]
    [InlineData("example.org:80", null)]
    [InlineData("example.org:", null)]
    [InlineData("", null)]
    public void AddressesGetTheSchemeThatTheyLack(string url, string? opened) =>
        Assert.Equal(opened, ApplicationUtility.Complete(url, "http"));

    [Fact]
    public void ToolsFindTheirFilesByMemberAndValue()
    {
        var member = typeof(RTSConstant).GetField(nameof(RTSConstant.PLATFORM))!;
        Assert.Equal("PLATFORM.txt", GameUtilities.GetNodePositionFileName(member, 7));
        Assert.Equal("PLATFORM_7.txt", GameUtilities.GetNodePositionFileName(member, 7, static value => $"{value}"));
        Assert.Equal(Path.Combine(DataFolder.Root, "Replay"), RTSConstant.ReplayDirectory);
    }
}
