using System.IO.Compression;
using System.Text;
using AppStates;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

public sealed class DownloadTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly PublishedContent server;

    public DownloadTests()
    {
        game.AddRoot();
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        server = new();
        server.PublishArchive("Bridge", "planks");
        server.PublishArchive("Citadel", "walls", isInitial: false);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EverythingIsFetchedOnceAndUsedAtOnce()
    {
        server.PublishData("data/WorldMaster.json", """[{"Id": 7}]"""u8.ToArray());
        Check();
        Assert.True(App.UserData.NeedDLC);
        BringUpToDate();
        Assert.False(App.UserData.NeedDLC);
        Assert.Equal(("planks", null), (Unpacked("Bridge"), Unpacked("Citadel")));
        Assert.Equal(("Aye", 7), (LocalizationManager.Text("#YES"), App.Tables.Of<WorldMaster>().Single().Id));

        server.Fetched.Clear();
        server.PublishArchive("Bridge", "stone");
        server.PublishData("data/WorldMaster.json", """[{"Id": 8}]"""u8.ToArray());
        BringUpToDate();
        Assert.Equal(["Bridge.zip", "WorldMaster.json"], server.Fetched.Where(name => !IsList(name)).Order());
        Assert.Equal(("stone", 8), (Unpacked("Bridge"), App.Tables.Of<WorldMaster>().Single().Id));
        Assert.Empty(Directory.GetFiles(GameUtilities.DLCFolderPath, "*.zip"));
    }

    /// <summary>Whatever goes wrong, the player presses Retry, and nothing that has arrived is fetched again.</summary>
    [Theory]
    [InlineData("Bridge.zip", "half")]
    [InlineData("Bridge.zip", "turned")]
    [InlineData("HeroMaster.json", "half")]
    [InlineData("HeroMaster.json", "turned")]
    [InlineData("HeroMaster.json", "stalled")]
    public void ADownloadThatBreaksOffGoesOnAfterRetry(string file, string fault)
    {
        Check();
        server.Spoil = (path, content) => !path.EndsWith(file) ? content : fault switch
        {
            "half" => content[..(content.Length / 2)],
            "turned" => [.. content[..60], (byte)~content[60], .. content[61..]],
            _ => null,
        };
        var patience = NetworkManager.Instance.DownloadPatience;
        if (fault == "stalled") NetworkManager.Instance.DownloadPatience = TimeSpan.FromSeconds(1);
        App.StateManager.GoToState<DlcDownloadAppState>();
        WaitFor(() => CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Error) > 0);
        NetworkManager.Instance.DownloadPatience = patience;
        string[] here = [.. Directory.EnumerateFiles(GameUtilities.MetaDataFolder).Select(path => Path.GetFileName(path))];
        Assert.DoesNotContain(here, name => name.EndsWith(".new"));

        server.Fetched.Clear();
        server.Spoil = (_, content) => content;
        CoreUI.Instance!.GetCurrentPage(CoreUI.Layers.Error)!.GetInChildren<Button>()!.Click();
        WaitForHome();
        Assert.Equal("planks", Unpacked("Bridge"));
        Assert.Contains(file, server.Fetched);
        Assert.Empty(server.Fetched.Intersect(here));
    }

    [Fact]
    public void NothingIsWrittenAnyMoreOnceThePlayerHasLeft()
    {
        Check();
        server.Spoil = (_, _) => null;
        App.StateManager.GoToState<DlcDownloadAppState>();
        WaitFor(Writes);
        App.StateManager.GoToState<HomeAppState>();
        WaitFor(() => !Writes());

        static bool Writes() => Directory.EnumerateFiles(DataFolder.Root, "*.new", SearchOption.AllDirectories).Any();
    }

    /// <summary>Its line may still stand when the player begins anew.</summary>
    [Fact]
    public void ATryThatWasGivenUpIsNotInTheWayOfTheNext()
    {
        var info = new DownloadInfo(NetworkManager.Instance.MetaManifestBaseURL, "manifest.json", GameUtilities.DLCFolderPath);
        server.Spoil = (_, _) => null;
        var first = new SingleDownloadFlow(info);
        first.Start(game.Host);
        WaitFor(() => server.Fetched.Count > 0);
        server.Spoil = (_, content) => content;
        Assert.False(Run(new SingleDownloadFlow(info)).HasError);
        first.Kill();
        WaitFor(() => !first.IsFlowRunning);
        Assert.Single(Directory.GetFiles(GameUtilities.DLCFolderPath));
    }

    [Fact]
    public void AnArchiveThatNobodyWaitsForAnyMoreIsLeftToTheNextTry()
    {
        Check();
        string bridge = Path.Combine(GameUtilities.BundleFolder, "Bridge"), archive = bridge + ".zip";
        ZipFile.CreateFromDirectory(GameUtilities.DLCFolderPath, archive);
        var unpacking = new DecompressTaskInfo(bridge, archive);
        unpacking.Cancel();
        unpacking.Start();
        WaitFor(() => unpacking.Task!.State > WorkerState.Running);
        Assert.Equal((true, false), (File.Exists(archive), Directory.Exists(bridge)));
    }

    [Fact]
    public void AFolderThatCannotBeUsedIsToldOfBeforeThePlayerStarts()
    {
        Directory.CreateDirectory(DataFolder.Root);
        File.WriteAllText(GameUtilities.BundleFolder, "in the way");
        var check = Run(new ContentCheckFlow(App.Instance!));
        Assert.Equal((true, DownLoadFlow.TroubleOf(isDisk: true)), (check.HasFailed, check.Trouble));
    }

    [Fact]
    public void ATableThatCannotBeReadIsFetchedOnceMoreBeforeThePlayerHearsOfIt()
    {
        server.PublishData("data/WorldMaster.json", "no table"u8.ToArray());
        Check();
        App.StateManager.GoToState<DlcDownloadAppState>();
        WaitFor(() => CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Error) > 0);
        Assert.Equal((2, 1),
            (server.Fetched.Count(name => name == "WorldMaster.json"), server.Fetched.Count(name => name == "Bridge.zip")));
        Assert.NotEmpty(App.Tables.Of<WorldMaster>());
    }

    [Fact]
    public void ATableThatTheServerForgetsToListKeepsNobodyFromHome()
    {
        const string Table = "data/WorldMaster.json";
        server.PublishData(Table, """[{"Id": 7}]"""u8.ToArray());
        BringUpToDate();
        server.Spoil = static (path, content) => path.EndsWith("META-INF/manifest.json")
            ? Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(content).Replace(Table, "")) : content;
        BringUpToDate();
        Assert.Contains(1, App.Tables.Of<WorldMaster>().Select(static world => world.Id));
    }

    /// <summary>A list that can't be read doesn't say that there is nothing.</summary>
    [Theory]
    [InlineData("META-INF/manifest.json")]
    [InlineData("bundles/manifest.json")]
    public void ADamagedListChangesNothing(string list)
    {
        BringUpToDate();
        server.Spoil = (path, content) => path.EndsWith(list) ? content[..(content.Length / 2)] : content;
        Assert.True(Run(new ContentCheckFlow(App.Instance!)).HasFailed);
        Assert.Equal("planks", Unpacked("Bridge"));
        Assert.Empty(UIDatamanager.GenerateDownloadList()!);
    }

    [Fact]
    public void ASaveThatWasCutOffIsClearedAwayOnceNobodyCanBeWritingIt()
    {
        string left = Unfinished.Beside(DataFolder.Get("login.savedata")), own = DataFolder.Get("server.new");
        SafeFile.Write(left, "");
        BringUpToDate();
        Assert.True(File.Exists(left));
        File.SetLastWriteTimeUtc(left, DateTime.UtcNow.AddDays(-1));
        Directory.CreateDirectory(own);
        Directory.SetLastWriteTimeUtc(own, DateTime.UtcNow.AddDays(-1));
        BringUpToDate();
        Assert.Equal((false, true), (File.Exists(left), Directory.Exists(own)));
    }

    [Fact]
    public void WhatIsHereIsUsedHoweverTheLastGameEnded()
    {
        BringUpToDate();
        string bridge = Path.Combine(GameUtilities.BundleFolder, "Bridge"),
            ruin = Path.Combine(GameUtilities.BundleFolder, "Ruin");
        ZipFile.CreateFromDirectory(bridge, Path.Combine(GameUtilities.DLCFolderPath, "Bridge.zip"));
        Directory.Delete(bridge, recursive: true);
        Directory.CreateDirectory(ruin);
        File.WriteAllText(Path.Combine(GameUtilities.BundleFolder, "manifest.json"), "damaged");
        server.Fetched.Clear();
        BringUpToDate();
        Assert.Equal(("planks", false), (Unpacked("Bridge"), Directory.Exists(ruin)));
        Assert.All(server.Fetched, name => Assert.True(IsList(name), name));
    }

    [Fact]
    public void WhatIsHereIsKeptUpToDateWhenNewPlayersDontGetItAnyMore()
    {
        BringUpToDate();
        server.PublishArchive("Bridge", "stone", isInitial: false);
        BringUpToDate();
        Assert.Equal(("stone", "Citadel.zip"), (Unpacked("Bridge"), UserData.GenerateAllLazyDownloadList().Single().FileName));
    }

    [Fact]
    public void AnArchiveForLaterComesOnceThePlayerAgrees()
    {
        BringUpToDate();
        string[] missing = [.. UserData.GenerateAllLazyDownloadList().Select(info => info.FileName)];
        Assert.Equal(["Citadel.zip"], missing);
        AssetBundleManager.Instance.Summary!.UpdateMarkDownloads(missing);
        BringUpToDate();
        Assert.Equal("walls", Unpacked("Citadel"));
        Assert.Empty(UserData.GenerateAllLazyDownloadList());
    }

    [Fact]
    public void ADownloadOnTheWaySomewhereLeadsThere()
    {
        BringUpToDate();
        App.StateManager.GoToState<DlcDownloadAppState>(new LazyDownload(NavigateTo.DailyMission));
        WaitFor(static () => MainUI.Instance?.CurrentScreen is DailyMissionUI);
    }

    [Fact]
    public void AfterARestartTheGameKnowsOfNewArchives()
    {
        BringUpToDate();
        server.PublishArchive("Tower", "bricks", isInitial: false);
        App.Instance!.Reset();
        // The server's next answer names its content, which is no news then.
        Assert.Null(NetworkManager.Instance.AssetVersion);
        NetworkManager.Instance.AssetVersion = "a1";
        BringUpToDate();
        Assert.Equal(["Citadel.zip", "Tower.zip"], UserData.GenerateAllLazyDownloadList().Select(info => info.FileName));
    }

    [Fact]
    public void WithoutDownloadedTablesThoseOfTheGameHold()
    {
        server.PublishData("data/WorldMaster.json", """[{"Id": 7}]"""u8.ToArray());
        BringUpToDate();
        UIDatamanager.ClearInstance();
        Assert.DoesNotContain(7, UIDatamanager.Instance.GetData<WorldMaster>().Select(static world => world.Id));
        Assert.NotEmpty(UIDatamanager.Instance.GetData<WorldMaster>());
    }

    /// <summary>It tells what there is, and comes anew each time.</summary>
    static bool IsList(string name) => name == "manifest.json" || name == $"{BuildInfo.Current.BuildNumber}.json";

    static string? Unpacked(string archive) =>
        Path.Combine(GameUtilities.BundleFolder, archive, "inner", archive + ".txt") is var path && File.Exists(path)
            ? File.ReadAllText(path) : null;

    void BringUpToDate()
    {
        Check();
        App.StateManager.GoToState<DlcDownloadAppState>();
        WaitForHome();
    }

    void Check() => Assert.False(Run(new ContentCheckFlow(App.Instance!)).HasFailed);

    void WaitForHome() => WaitFor(() => App.StateManager.IsInState<HomeAppState>());

    T Run<T>(T flow) where T : Flow
    {
        flow.Start(App.Instance!);
        WaitFor(() => !flow.IsFlowRunning);
        return flow;
    }

    void WaitFor(Func<bool> happening) => game.Until(happening, 0.01f);
}
