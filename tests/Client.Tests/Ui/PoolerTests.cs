namespace Vorsk.Client.Tests;

public sealed class PoolerTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly Pooler pool = new SceneObject("Pool").Add<Pooler>();

    public PoolerTests() => pool.Init(3, new SceneObject("Number").Add<PoolObject>());

    public void Dispose() => game.Dispose();

    [Fact]
    public void IdleCopiesAreHandedOutInOrderBeforeNewOnesAreMade()
    {
        Assert.All(pool.Object.Children, copy => Assert.False(copy.ActiveSelf));
        SceneObject[] first = [.. pool.Object.Children];
        SceneObject[] taken = [.. Enumerable.Range(0, 4).Select(_ => pool.GetPoolObject())];
        Assert.Equal(first, taken[..3]);
        Assert.All(taken, copy => Assert.True(copy.ActiveSelf));

        taken[1].SetParent(null);
        taken[1].Get<PoolObject>()!.Death();
        Assert.Same(pool.Object, taken[1].Parent);
        Assert.Same(taken[1], pool.GetPoolObject());
    }

    [Fact]
    public void ACopyThatWasDestroyedIsNotHandedOut()
    {
        pool.Object.Children[0].DestroyNow();
        Assert.All(Enumerable.Range(0, 3).Select(_ => pool.GetPoolObject()).ToList(), copy => Assert.True(copy.Alive()));
    }
}
