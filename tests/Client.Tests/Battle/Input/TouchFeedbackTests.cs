using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class TouchFeedbackTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TapsAreMarkedForAMomentWhereTheyWere()
    {
        var taps = new SceneObject("Taps", game.Stage.Canvas.Object)
            .Add<BattleTouchFeedback>(made => made.Mark = game.Scene.Templates.Get("TapMark"));
        for (int twice = 0; twice < 2; twice++)
        {
            taps.CreateAttackTouchFeedback(new(100, 80));
            taps.CreateAttackTouchFeedback(new(300, 120));
            game.Frame(0.1f);
            Assert.Equal([new Vector2(200, 40)], Shown().Zip(Shown().Skip(1), static (first, next) => Vector2.Round(next - first)));
            game.Frames(5);
            Assert.Empty(Shown());
        }

        IEnumerable<Vector2> Shown() => taps.Object.Children.Where(static mark => mark.ActiveSelf)
            .Select(static mark => ((RectTransform)mark.Transform).ScreenCentre());
    }
}
