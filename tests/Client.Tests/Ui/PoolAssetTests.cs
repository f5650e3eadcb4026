namespace Vorsk.Client.Tests;

public sealed class PoolAssetTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AFixedPoolHandsOutWhatIsBackAndNoMore()
    {
        var pool = new PoolerAsset { PoolObjectTemplate = game.Scene.Templates.Get("Panel"), PoolObjectCount = 2 };
        pool.Init(game.Host.Transform);
        Transform first = pool.GetFromPool()!, second = pool.GetFromPool()!;
        Assert.Null(pool.GetFromPool());

        pool.ReturnToPool(second);
        pool.ReturnToPool(second);
        Assert.Same(second, pool.GetFromPool());
        Assert.Null(pool.GetFromPool());

        pool.Free();
        pool.Init(game.Host.Transform);
        Assert.NotSame(first, pool.GetFromPool());
    }

    [Fact]
    public void EachKindHasAPoolOfItsOwnSize()
    {
        string folder = Directory.CreateDirectory(DataFolder.Get("templates")).FullName;
        foreach (string name in (string[])["Spark", "Number"])
            File.WriteAllText(Path.Combine(folder, name + ".xml"), "<PoolObject/>");
        File.WriteAllText(Path.Combine(folder, "Store.xml"), "<Pooler/>");
        var templates = game.Scene.Templates;
        templates.Add(folder);
        Template spark = templates.Get("Spark"), number = templates.Get("Number");
        var pools = new PoolerManagerAsset
        {
            PoolerTemplate = templates.Get("Store"),
            ListOfPoolObjCounts = [new() { Kind = spark, Count = 3 }, new() { Kind = spark, Count = 9 }],
        };
        pools.Init(game.Host.Transform);
        Assert.Equal((3, 1), (pools.GetPooler(spark).Object.Children.Count, pools.GetPooler(number).Object.Children.Count));
        Assert.Same(pools.GetPooler(spark), pools.GetPooler(spark));
    }
}
