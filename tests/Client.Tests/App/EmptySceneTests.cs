namespace Vorsk.Client.Tests;

public sealed class EmptySceneTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoClearsTheSceneIsCalledOnceWhenItIsEmpty(bool inBackground)
    {
        var left = new SceneObject("Left");
        if (inBackground) EmptyScene.Instance.Run(EmptyScene.Instance.LoadAsync(Note));
        else EmptyScene.Instance.Load(Note);
        game.Until(() => calls.Count > 0);
        game.Frames(2);
        Assert.Equal(["EmptyScene"], calls);
        Assert.Equal((false, true), (left.Alive(), EmptyScene.Instance.Alive()));

        void Note() => calls.Add(game.Scene.Loaded!.Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBackKeyIsToldToAllIfNoPageTookIt(bool withPages)
    {
        if (withPages) game.Scene.Templates.Create("CoreUI");
        new SceneObject("Events").Add<EventSystem>().Subscribe(
            ConstEvents.Core_BackPressedOnRoot, (name, caller, _) => calls.Add($"{name} {caller == EmptyScene.Instance}"));
        Assert.NotNull(EmptyScene.Instance);
        game.PressBack();
        game.Frame();
        Assert.Equal(["Core_BackPressedOnRoot True"], calls);
    }

    [Fact]
    public void ChangesOfTheNetworkAreNoticed()
    {
        var present = Reachability.Local;
        var network = new SceneObject("Network").Add<Connectivity>(made => made.Source = () => present);
        Assert.Same(network, Core.App.Network);
        Assert.False(Connectivity.IsInternetAvailable);
        game.Frame();
        Assert.Equal((true, true), (Connectivity.IsInternetAvailable, Connectivity.IsWifiOrLAN));
        present = Reachability.None;
        game.Frame();
        Assert.False(Connectivity.IsInternetAvailable);
    }
}
