using SkiaSharp;
using static Vorsk.Client.ScreenTransition.TransitionState;

namespace Vorsk.Client.Tests;

public sealed class ScreenTransitionTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly ScreenTransition curtain;

    public ScreenTransitionTests() => curtain = new SceneObject("Curtain", game.Stage.Canvas.Object).Add<ScreenTransition>(made =>
    {
        made.Color = Color.Parse("#FF0000");
        made.StartEffect = new() { Mask = Fill.Parse("90deg #000000, #FFFFFF") };
        made.EndEffect = new() { ShouldFade = true };
    });

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(In, 0, 0, 0)]
    [InlineData(In, 0.5f, 255, 0)]
    [InlineData(In, 1, 255, 255)]
    [InlineData(Out, 0, 255, 255)]
    [InlineData(Out, 0.5f, 128, 128)]
    [InlineData(Out, 1, 0, 0)]
    public void TheColourComesAlongTheMaskAndGoesAsTheEffectSays(ScreenTransition.TransitionState state,
        float progress, int left, int right)
    {
        curtain.UpdateTransition(state, progress);
        Assert.Equal((left, right), (RedAt(60), RedAt(560)));
        curtain.Reset();
        Assert.Equal(0, RedAt(60));
    }

    int RedAt(int x)
    {
        game.Stage.DrawOver(SKColors.Black);
        return game.Stage.Pixel(x, 500).Red;
    }
}
