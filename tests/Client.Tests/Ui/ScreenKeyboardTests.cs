using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class ScreenKeyboardTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(0.5f, 0.1f)]
    public void TheScreenSlidesUpAsFarAsTheKeyboardCoversTheField(float covered, float moved)
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        var screen = new SceneObject("Page", canvas.Object).Add<InputfieldSlideScreen>();
        (screen.Rect.AnchorMin, screen.Rect.AnchorMax, screen.Rect.SizeDelta) = (Vector2.Zero, Vector2.One, default);
        var field = new SceneObject("Field", screen.Object).Add<InputfieldFocused>();
        (field.Rect.AnchorMin, field.Rect.AnchorMax, field.Rect.SizeDelta) = (new(0, 0.4f), new(1, 0.5f), default);
        float height = game.Stage.Interface.Screen.Y;
        SingleInstances.Set<IScreenKeyboard>(new Keyboard(covered * height));

        game.Frame();
        Assert.Equal(0, screen.Rect.Shift.Y);
        game.Stage.Interface.Pointers.Focus = field.Get<TextField>();
        game.Frames(2);
        Assert.Equal(moved, screen.Rect.Shift.Y / canvas.Rect.Height, 0.001);
        game.Stage.Interface.Pointers.Focus = null;
        game.Frame();
        Assert.Equal(0, screen.Rect.Shift.Y);
    }

    sealed record Keyboard(float CoveredHeight) : IScreenKeyboard;
}
