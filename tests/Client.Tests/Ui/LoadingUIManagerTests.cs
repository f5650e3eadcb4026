namespace Vorsk.Client.Tests;

public sealed class LoadingUIManagerTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly LoadingUIManager loading;

    public LoadingUIManagerTests()
    {
        var bar = new SceneObject("Bar").Add<GameLoadingProgressBar>(made => made.Step = 10);
        loading = new SceneObject("Loading", game.Stage.Canvas.Object)
            .Add<LoadingUIManager>(made => (made.ProgressBar, made.LoadingText) = (bar, made.Add<Label>()));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheBarGlidesWithinATaskAndArrivesWithTheLast()
    {
        loading.StartProgressFlow(3);
        game.Frames(30);
        Assert.Equal((9, 30), (loading.ProgressBar.Value, loading.ProgressBar.MaxValue));
        for (int i = 0; i < 3; i++) loading.UpdateProgressTask();
        game.Frames(2);
        Assert.Equal((30, 3, 3), (loading.ProgressBar.Value, loading.CurrentTask, loading.TotalTask));
    }

    [Fact]
    public void OrItJumps()
    {
        loading.StartProgressFlow(3, glides: false);
        loading.UpdateLoadingText("Bridges");
        loading.UpdateProgressTask();
        loading.UpdateProgressTask();
        Assert.Equal((2, 3, 3), (loading.ProgressBar.Value, loading.ProgressBar.MaxValue, loading.TotalTask));
        Assert.Equal("Bridges", loading.Get<Label>()!.Text);
    }
}
