using SkiaSharp;

namespace Vorsk.Engine.Tests;

[Collection("Window")]
public class CameraViewTests(OffscreenWindow screen)
{
    /// <summary>A window that was larger before shows those who talk as they are: they move, and nobody is squeezed.</summary>
    [Fact]
    public void ASmallerViewGoesOnShowingWhatTheCameraSeesInItsShape() => screen.Run(window =>
    {
        using var host = new GameHost(window);
        var camera = new SceneObject("Camera").Add<Camera>(static camera => camera.Backdrop = Backdrop.Color);
        var page = new SceneObject("Canvas").Add<Canvas>();
        var view = new SceneObject("View", page.Object).Add<CameraView>(view => view.Camera = camera);
        var shown = view.Rect;
        AssertShows(SKColors.Red);
        shown.LocalScale = new(0.6f);
        AssertShows(SKColors.Lime);
        AssertShows(SKColors.Blue);

        (shown.LocalScale, shown.AnchorMax) = (new(1), new(0.75f, 1));
        AssertShows(SKColors.Red);
        Assert.Equal(shown.Width / shown.Height, camera.Aspect, 0.03f);

        void AssertShows(SKColor color)
        {
            camera.Color = Color.From(color);
            host.Update(0.1f);
            host.Draw();
            using var picture = window.Capture();
            Assert.Equal(color, picture.GetPixel(window.Width / 2, window.Height / 2));
        }
    });
}
