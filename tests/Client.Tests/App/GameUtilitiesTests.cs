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
    [InlineData(1572864, "1,50 MB", SystemLanguage.Vietnamese)]
    public void SizesAreToldInTheirUnitAsTheGamesLanguageHasThem(
        ulong bytes, string text, SystemLanguage language = SystemLanguage.English)
    {
        SingleInstances.Isolate();
        CultureInfo.CurrentCulture = new("de-DE");
        LocalizationManager.Instance.ChangeLanguage(language);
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

    [Fact]
    public void TheDistanceOfATimeIsTheSameBeforeAndBehindUs()
    {
        double now = TimeUtil.SecondsSinceEpoch;
        foreach (double hours in (double[])[-1, 1])
        {
            var there = TimeUtil.FromEpochSeconds(now + hours * 3600);
            Assert.Equal(1, TimeUtil.GetTimeDiffFromUtcNow(there).TotalHours, 0.1);
            Assert.Equal(1, TimeUtil.GetTimeDiffFromUtcNow((long)(now + hours * 3600) * 1000).TotalHours, 0.1);
        }
        Assert.Equal("9H 5M", TimeUtil.ToHourMinFormat(new(2026, 1, 1, 9, 5, 59)));
    }

    [Theory]
    [InlineData(0, 1, 4)]
    [InlineData(2, 1, 6)]
    [InlineData(3, 2, 7)]
    public void APlayerOfABattleTellsHisTeamAndHisHero(uint player, int team, uint hero) =>
        Assert.Equal((team, hero), (GameUtilities.GetTeamID(player), GameUtilities.GetHeroID(player)));

    [Fact]
    public void WhatIsMissingIsEmptyAndDoesNothing()
    {
        GameUtilities.KillFlow(null);
        GameUtilities.InvokeEvent(null);
        GameUtilities.InvokeEvent(null, []);
        GameUtilities.SetLayerRecursively(null, 1);
        Assert.Equal((true, true, false),
            (GameUtilities.IsEmpty<int>(null), GameUtilities.IsEmpty<int>([]), GameUtilities.IsEmpty<int>([0])));
    }

    /// <summary>As they are seen from the folder of the project.</summary>
    [Fact]
    public void ToolsFindTheFoldersOfTheProject()
    {
        string content = Path.GetFileName(ContentFolder.Roots[0]);
        (string Place, string Path)[] folders =
        [
            ("DLC", GameUtilities.EditorDLCFolderPath),
            ("bundles", GameUtilities.BundleBuildFolder),
            ($"{content}/VORSK/GameDesigner/GDData", GameUtilities.EditorGDDataAbsolutePath),
            ($"{content}/VORSK/Resources/tutorial", GameUtilities.TutorialResourceFolderAbsolute),
            ($"{content}/VORSK/Materials", GameUtilities.SharedMaterialFolderAbsolute),
            ($"{content}/StreamingAssets", GameUtilities.GetEditorStreamingAssetsFolderPath(absolutePath: true)),
            ($"{content}/VORSK/ToBundle", GameUtilities.GetEditorToBundleFolder(absolutePath: true)),
        ];
        foreach (var (place, path) in folders)
            Assert.Equal((place, path),
                (GameUtilities.AbsPathToAssetDataBasePath(path), GameUtilities.AssetDataBasePathToAbsPath(place)));
        Assert.Equal(("Assets/StreamingAssets", "Assets/VORSK/ToBundle"),
            (GameUtilities.GetEditorStreamingAssetsFolderPath(false), GameUtilities.GetEditorToBundleFolder(false)));
        Assert.Equal("/elsewhere/file", GameUtilities.AbsPathToAssetDataBasePath("/elsewhere/file"));
    }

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
        Assert.Equal((Path.Combine(DataFolder.Root, "Replay"), Path.Combine(DataFolder.Root, "Localization")),
            (RTSConstant.ReplayDirectory, GameUtilities.LocalizationFolder));
    }
}
