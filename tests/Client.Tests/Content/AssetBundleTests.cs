namespace Vorsk.Client.Tests;

public sealed class AssetBundleTests : IDisposable
{
    const string Summary = """
        {"data": [
          {"bundle_name": "Citadel", "depend_bundle_names": ["Bridge", "Brick"], "folder_name": "places"},
          {"bundle_name": "Bridge", "depend_bundle_names": ["Brick"], "folder_name": null},
          {"bundle_name": "Brick", "depend_bundle_names": null, "folder_name": null}],
         "files": ["Citadel", "Bridge", "Brick"], "hashes": ["a", "b"], "size": [10, 20, 30],
         "initialdlc": [false, true], "markdownload": [false]}
        """;

    readonly ClientFixture client = new();
    readonly AssetBundleManager manager = AssetBundleManager.Instance;

    public AssetBundleTests()
    {
        var summary = new AssetBundleSummary();
        summary.Read(Summary, withDataPool: true);
        manager.Init(summary);
    }

    public void Dispose() => client.Dispose();

    [Fact]
    public void ABundleComesWithWhatItNeedsAndLeavesWithItsLastUser()
    {
        Install("places/Citadel", "<Object><Bridge/></Object>");
        Install("Bridge", "<Object><Brick/></Object>");
        Install("Brick", "<Object/>");
        var (first, second) = (Load("Citadel"), Load("Citadel"));
        Assert.NotNull(first!.Output!.Create().Find("Bridge/Brick"));
        Assert.Equal([2, 2, 2], manager.CachedList.Select(cache => cache.RefCount));

        first.Unload();
        Assert.Equal(3, manager.CachedList.Count);
        second!.Unload();
        Assert.Empty(manager.CachedList);
        Assert.Null(client.Scene.Templates.Find("Citadel"));

        Load("Citadel");
        Load("Bridge");
        manager.ForceUnload();
        Assert.Empty(manager.CachedList);
    }

    [Fact]
    public void ABundleWaitsUntilAllThatItNeedsIsInstalled()
    {
        Install("Bridge", "<Object/>");
        Assert.Null(manager.CreateLoadingFlow<Template>("Bridge"));
        Install("Brick", "<Object/>");
        Assert.NotNull(manager.SyncLoad<Template>("Bridge"));
    }

    [Fact]
    public void SmallBundlesAreReadTogetherAsFarAsTheirSizesAllow()
    {
        string[] names = ["Brick", "Bridge", "places/Citadel"];
        foreach (var (name, size) in names.Zip([600_000, 300_000, 200_000])) Install(name, "<Object/>", size);
        var told = new List<(long, long)>();
        new AssetBundleCacheFlow(manager.GenerateCachingList(["Citadel"]), 1_000_000,
            (loaded, all) => told.Add((loaded, all))).Start(client.Host);
        client.Frames(3);
        Assert.Equal([(500_000, 1_100_000), (1_100_000, 1_100_000)], told);
    }

    [Fact]
    public void WhatTheGameItselfHasNeedsNoDownload()
    {
        Assert.NotNull(manager.SyncLoad<SpriteSheetData>("commonui")!.GetSprite("icon_star01"));
        var image = new SceneObject("Icon", client.Stage.Canvas.Object).Add<Image>();
        UITextureManager.Instance.SetSkillSprite(image, "10121");
        UITextureManager.Instance.SetSkillSprite(image, "10122");
        client.Until(() => image.Sprite is not null);
        Assert.Same(client.Scene.Templates.Load<IconAsset>("skill_10122").Sprite, image.Sprite);

        // An icon on its way doesn't cover what is shown meanwhile.
        UITextureManager.Instance.SetSkillSprite(image, "10121");
        UITextureManager.Instance.SetInventorySprite(image, "100001");
        var item = image.Sprite;
        for (int i = 0; i < 10; i++) Wait();
        Assert.Same(item, image.Sprite);
    }

    /// <summary>A figure's picture takes a frame, and lists are often filled twice at first.</summary>
    [Fact]
    public void NoPictureWaitsForOneThatIsNoLongerWanted()
    {
        var star = client.Scene.Templates.Load<SpriteSheetData>("commonui").GetSprite("icon_star01");
        var sprites = client.Stage.Interface.Sprites;
        (sprites.HasPortrait, sprites.Portraits) = (static _ => false, _ => star);
        string[] crates = ["306001", "306002", "306004"];
        var images = crates.Select(id => new SceneObject(id, client.Stage.Canvas.Object).Add<Image>()).ToList();
        for (int twice = 0; twice < 2; twice++)
            foreach (var image in images) UITextureManager.Instance.SetShopSprite(image, image.Name);
        client.Frames(crates.Length);
        Assert.All(images, image => Assert.Same(star, image.Sprite));
    }

    [Fact]
    public void EveryClassOfHeroesHasAColourAndADarkerGround()
    {
        for (int type = 1; type <= 4; type++)
        {
            var colours = UITextureManager.Instance.GetCharacterColorType(type);
            Assert.Equal((type, 1), ((int)colours.Type, colours.Container.A));
            Assert.True(Light(colours.Container) < Light(colours.Frame) * 0.7f);
        }

        static float Light(Color color) => color.R + color.G + color.B;
    }

    [Fact]
    public void TheSummaryTellsWhatToAskThePlayerFor()
    {
        var summary = manager.Summary!;
        Assert.Equal(["Citadel", "Brick"], summary.GetFilesNeedToDownload("Citadel"));
        summary.UpdateMarkDownloads(["Citadel.zip"]);

        var stored = new AssetBundleSummary();
        Assert.True(stored.Init(withDataPool: true));
        Assert.Equal(["Brick"], stored.GetFilesNeedToDownload("Citadel"));
        Assert.Equal(summary.HashTables.Values, stored.HashTables.Values);
        Assert.Equal("places", stored.GetFolderName("Citadel"));
        Assert.Equal([true, true, false, false], new[] { "Citadel", "Bridge", "Brick", "Nowhere" }.Select(stored.NeedDownload));

        var downloaded = new AssetBundleSummary();
        Assert.False(downloaded.InitWithDLCData(withDataPool: false));
        summary.Save(GameUtilities.DLCFolderPath, AssetBundleSummary.FileName);
        Assert.True(downloaded.InitWithDLCData(withDataPool: false));
        Assert.Equal((3, null), (downloaded.HashTables.Count, downloaded.GetFolderName("Citadel")));
    }

    [Fact]
    public void ASheetFindsWhatItHeldWhenItWasFirstAsked()
    {
        var known = client.Scene.Templates.Load<SpriteSheetData>("commonui").Sprites[0];
        var sheet = new SpriteSheetData();
        sheet.Add(known);
        sheet.Add(known);
        Assert.Equal([known.Name], sheet.SpriteNames);
        Assert.Same(known.Sprite, sheet.GetSprite(known.Name));
        sheet.Add(new() { Name = "late", Sprite = known.Sprite });
        Assert.Null(sheet.GetSprite("late"));
        sheet.Clear();
        Assert.Empty(sheet.SpriteNames);
        Assert.Same(known.Sprite, sheet.GetSprite(known.Name));
    }

    [Theory]
    [InlineData("../../home")]
    [InlineData("..")]
    [InlineData("a/b")]
    public void NamesThatLeadElsewhereAreLeftOut(string name)
    {
        var summary = new AssetBundleSummary();
        summary.Read($$"""
            {"data": [{"bundle_name": "{{name}}"}, {"bundle_name": "x", "folder_name": "{{name}}/.."}], "files": ["{{name}}"]}
            """, withDataPool: true);
        Assert.Empty(summary.HashTables);
        Assert.Null(summary.GetFolderName("x"));
    }

    AssetBundleLoadFlow<Template>? Load(string name)
    {
        var flow = manager.CreateLoadingFlow<Template>(name, backgroundLoading: true);
        flow!.Start(client.Host);
        client.Until(() => !flow.IsFlowRunning);
        return flow;
    }

    /// <summary>Gives the other thread time.</summary>
    void Wait()
    {
        Thread.Sleep(10);
        client.Frame();
    }

    static void Install(string bundle, string template, int size = 0)
    {
        string folder = Path.Combine(GameUtilities.BundleFolder, bundle);
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, Path.GetFileName(bundle) + ".xml"), template.PadRight(size));
    }
}
