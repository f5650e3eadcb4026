namespace Vorsk.Client.Tests;

public sealed class SingleInstanceTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ALazyOneIsMadeWhenItIsAskedForAndAgainAfterItsRemoval()
    {
        var first = LazyManager.Instance;
        Assert.Same(first, LazyManager.Instance);
        Assert.Equal(("Vorsk.Client.Tests.LazyManager", true, 1), (first.Object.Name, first.Object.SurvivesLoads, first.Inits));
        Assert.Same(first.Object, LazyManager.ParentObj);
        LazyManager.DestroyInstance();
        Assert.Null(LazyManager.ParentObj);
        Assert.NotSame(first, LazyManager.Instance);

        LazyManager.Instance.Object.DestroyNow();
        Assert.True(LazyManager.Instance.Alive());
    }

    [Fact]
    public void TheFirstManagerOfASceneHoldsUntilItIsGone()
    {
        var first = new SceneObject("First").Add<SceneManager>();
        var second = new SceneObject("Second").Add<SceneManager>();
        Assert.Equal((first, 0), (SceneManager.Instance, second.Inits));
        first.Object.DestroyNow();
        Assert.Null(SceneManager.Instance);
    }
}

sealed class LazyManager : MonoSingletonLazy<LazyManager>
{
    public int Inits { get; private set; }
    protected override void Init() => Inits++;
}

sealed class SceneManager : MonoManager<SceneManager>
{
    public int Inits { get; private set; }
    protected override void Init() => Inits++;
}
