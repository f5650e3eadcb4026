using SkiaSharp;

namespace Vorsk.Engine.Tests;

public class IconsTests
{
    [Theory]
    [InlineData("gold")]
    [InlineData("ph/house")]
    [InlineData("ph/check-bold")]
    [InlineData("game/3d-glasses")]
    [InlineData("ph/yin-yang-bold")]
    public void DrawsIconsOfEverySetInsideTheirSquare(string name)
    {
        var icons = new Icons();
        using var bitmap = new SKBitmap(64, 64);
        using (var canvas = new SKCanvas(bitmap)) icons.Find(name)!.Draw(canvas, new SKRect(16, 16, 48, 48), SKColors.White);
        Assert.Contains(bitmap.Pixels, pixel => pixel.Alpha == 255);
        Assert.Equal(0, bitmap.GetPixel(8, 32).Alpha);
    }

    [Fact]
    public void UnknownNamesHaveNoIcon()
    {
        var icons = new Icons();
        Assert.Null(icons.Find("silver"));
        Assert.Null(icons.Find("ph/no-such-icon"));
        Assert.Null(icons.Find("zz/after-the-last"));
    }
}
