using SkiaSharp;

namespace Vorsk.Engine.Tests;

[Collection("Window")]
public class GameHostTests(OffscreenWindow screen)
{
    /// <summary>Templates outlive the window, and with them all that was read from them.</summary>
    [Theory]
    [InlineData("gallery/Figures")]
    [InlineData("gallery/Worlds")]
    public void AnotherWindowShowsTheSameAsTheFirst(string page)
    {
        List<SKColor[]> pictures = [];
        for (int i = 0; i < 3; i++)
        {
            screen.Run(window => pictures.Add(Show(window, page)));
            screen.Close();
        }
        Assert.InRange(pictures[0].Distinct().Count(), 100, int.MaxValue);
        Assert.All(pictures, picture => Assert.Equal(pictures[0], picture));
    }

    static SKColor[] Show(GameWindow window, string page)
    {
        using var host = new GameHost(window);
        host.Scene.Templates.Create(page);
        for (int i = 0; i < 3; i++)
        {
            host.Update(0.1f);
            host.Draw();
            window.Present();
        }
        using var picture = window.Capture();
        return picture.Pixels;
    }
}
