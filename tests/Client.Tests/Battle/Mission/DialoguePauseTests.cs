namespace Vorsk.Client.Tests;

public sealed class DialoguePauseTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ACutSceneWaitsForAPressWhereItsTimelineSaysSo()
    {
        var timeline = new SceneObject("CutScene").Add<Timeline>(made => made.Length = 9);
        var pause = new SceneObject("Pause", timeline.Object).Add<DialoguePause>();
        game.Frames(3);
        Assert.Equal((1f, false), (timeline.Speed, pause.IsWaiting));
        pause.Runs = false;
        game.Frames(3);
        Assert.Equal((0f, true), (timeline.Speed, pause.IsWaiting));
        game.Input.PressKey(Key.Space);
        game.Frames(3);
        Assert.Equal((1f, false), (timeline.Speed, pause.IsWaiting));
    }

    [Fact]
    public void NoPressBringsASkippedSceneOn()
    {
        var timeline = new SceneObject("CutScene").Add<Timeline>(made => made.Length = 9);
        var pause = new SceneObject("Pause", timeline.Object).Add<DialoguePause>(made => made.Runs = false);
        var scene = pause.Object.Add<ChangeScene>(made =>
        {
            made.Black = new SceneObject("Black", new SceneObject("Canvas").Add<Canvas>().Object).Add<Image>();
            made.Main = new SceneObject("Main").Add<Camera>();
            made.LoadCam = new SceneObject("Load").Add<Camera>();
        });
        game.Frames(3);
        scene.Skip();
        game.Input.PressKey(Key.Space);
        game.Frames(3);
        Assert.Equal(0, timeline.Speed);
    }
}
