using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class LessonVeilTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheRingAroundAControlAtTheRimStaysOnTheScreen()
    {
        game.AddRoot();
        CoreUI.Show<LessonHintPage>();
        var veil = ControlFinder.Find(game.Scene, "LessonHintPage/Veil")!.Get<LessonVeil>()!;
        veil.Open();
        var corner = new Rect(veil.Size with { Y = 0 } - new Vector2(200, 20), new(220, 200));
        for (int i = 0; i < 50; i++) veil.CloseIn(corner);
        var ring = (RectTransform)ControlFinder.Find(game.Scene, "Veil/Ring")!.Transform;
        Assert.Equal(new Vector2(200, 180), Vector2.Round(ring.Size));
    }
}
