using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class BattlePoolTests : IDisposable
{
    readonly ClientFixture client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void StatesComeBackClearedAndOnlyAsWhatTheyAre()
    {
        var cache = new ClientStateCacheManager();
        Run first = new() { Speed = 4 }, second = new() { Speed = 5 };
        var sprint = new Sprint();
        cache.AddClientStateToCache(first);
        cache.AddClientStateToCache(second);
        cache.AddClientStateToCache(sprint);
        Assert.Same(second, cache.GetClientState<Run>());
        Assert.Equal(0, second.Speed);
        Assert.Same(first, cache.GetClientState<Run>());
        Assert.NotSame(sprint, cache.GetClientState<Run>());
    }

    [Fact]
    public void StatusesComeBackAsTheyWerePutIn()
    {
        var cache = new ClientStateCacheManager();
        var used = new Run { Speed = 4 };
        cache.AddClientStatusStateToCache(used);
        cache.AddClientStatusStateToCache(null);
        Assert.NotSame(used, cache.GetClientState<Run>());
        Assert.Equal((used, 4), (cache.GetStatus<Run>(), used.Speed));
        cache.AddClientStatusStateToCache(used);
        cache.Clear();
        Assert.NotSame(used, cache.GetStatus<Run>());
    }

    [Fact]
    public void TheGameHasEveryTemplateThatAllBattlesNeed()
    {
        var pool = BattleAssetManager.Instance;
        for (var loading = pool.LoadDefaultAssetAsync(); loading.MoveNext();) { }
        Assert.True(pool.ContainsTemplate("FoeBar"));
    }

    [Fact]
    public void ABattleLetsGoOfItsTemplates()
    {
        string folder = Path.Combine(GameUtilities.BundleFolder, "creep_77");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "creep_77.xml"), "<Object/>");
        AssetBundleManager.Instance.Init(new());
        var pool = BattleAssetManager.Instance;
        for (int twice = 0; twice < 2; twice++)
        {
            var loading = client.Host.Run(pool.LoadTemplateAssetAsync(BundleNameUtil.GetCreepAssetName(77)));
            client.Until(() => !loading.Running);
        }
        Assert.NotNull(pool.GetTemplate("creep_77")!.Create());

        pool.Clear();
        Assert.False(pool.ContainsTemplate("creep_77"));
        Assert.Empty(AssetBundleManager.Instance.CachedList);
    }

    [Fact]
    public void AFighterIsMadeFromItsDownloadedModelBeforeTheGamesOwn()
    {
        const uint Pebble = 501, Sprout = 502;
        string folder = Path.Combine(GameUtilities.BundleFolder, "creep_501");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "creep_501.xml"),
            """<Object add="ModelNodesContainer"><Figure id="ModelNode" model="figures/moth"/></Object>""");
        AssetBundleManager.Instance.Init(new());
        string bundle = BundleNameUtil.GetCreepAssetName(Pebble);
        var loading = client.Host.Run(BattleAssetManager.Instance.LoadTemplateAssetAsync(bundle));
        client.Until(() => !loading.Running);
        var looks = new BattleLooks(client.Scene.Templates, BattleData.Load(), BattleAssetManager.Instance);
        Assert.Equal(["figures/moth", "figures/sprout"],
            new[] { Pebble, Sprout }.Select(id => looks.Fighter<CreepMstData>(id).Figure!.Name));
    }

    class Run : IClientState
    {
        public int Speed { get; set; }
        public void Clear() => Speed = 0;
    }

    sealed class Sprint : Run;
}
