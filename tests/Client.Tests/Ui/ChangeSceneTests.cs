namespace Vorsk.Client.Tests;

public sealed class ChangeSceneTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly ChangeScene scene;

    public ChangeSceneTests()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        scene = new SceneObject("Scene", canvas.Object).Add<ChangeScene>(made =>
        {
            made.Black = new SceneObject("Black", canvas.Object).Add<Image>();
            made.Main = new SceneObject("Main").Add<Camera>();
            made.LoadCam = new SceneObject("Load").Add<Camera>();
        });
        game.Frame();
    }

    public void Dispose() => game.Dispose();

    (bool, bool) Cameras => (scene.Main.Object.ActiveSelf, scene.LoadCam.Object.ActiveSelf);

    [Fact]
    public void TheOtherCameraTakesOverOnceTheMusicHasFaded()
    {
        scene.ChangeSceneNow = true;
        game.Frames(5);
        Assert.Equal((true, false), Cameras);
        game.Frames(10);
        Assert.Equal((false, true), Cameras);
        scene.ChangeSceneTo();
        game.Frames(20);
        Assert.Equal((false, true), Cameras);
    }

    [Fact]
    public void WhoeverSkipsSeesThePictureGoBlackFirst()
    {
        scene.Skip();
        game.Frames(18);
        Assert.Equal((true, false), Cameras);
        Assert.InRange(scene.Black.Color.A, 0.8f, 0.99f);
        game.Frames(4);
        Assert.Equal((false, true), Cameras);
    }
}
