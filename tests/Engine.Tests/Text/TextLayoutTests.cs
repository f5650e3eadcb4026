using SkiaSharp;

namespace Vorsk.Engine.Tests;

public sealed class TextLayoutTests : IDisposable
{
    static readonly TextStyle Body = new() { Size = 40 };
    readonly Fonts fonts = new();

    public void Dispose() => fonts.Dispose();

    [Theory]
    [InlineData("Red hammer strikes", "Red hammer ", 2)]
    [InlineData("Red hammer\nstrikes", "Red hammer strikes", 2)]
    [InlineData("Unbreakableword", "Unbreakabl", 2)]
    [InlineData("กดปุ่มเพื่อเริ่ม", "กดปุ่มเพื่อ", 2)]
    [InlineData("始めます。", "始めます", 2)]
    [InlineData("Red\r\nhammer", "Red hammer", 2)]
    [InlineData("", "x", 1)]
    public void BreaksWhereTheScriptAllows(string text, string widest, int lines)
    {
        float width = fonts.Layout(widest, Body).Width;
        var layout = fonts.Layout(text, Body, width);
        Assert.Equal(lines, layout.Lines);
        Assert.InRange(layout.Width, 0, width + 0.1f);
        Assert.Equal(lines * 40 * Body.LineHeight, layout.Height, 3);
    }

    /// <param name="before">What stands in the first line.</param>
    /// <param name="word">Goes on without a space, and most of it would fit into that line too.</param>
    [Theory]
    [InlineData("ต่อสู้", "แบบ")]
    [InlineData("ดวล", "วายร้าย")]
    [InlineData("ถ่านไฟของ", "คิลน์")]
    [InlineData("แล้ว", "กระโดด")]
    public void BreaksThaiOnlyBetweenWords(string before, string word)
    {
        float first = fonts.Layout(before, Body).Width, second = fonts.Layout(word, Body).Width;
        Assert.Equal(Math.Max(first, second), fonts.Layout(before + word, Body, first + second * 0.8f).Width, 1);
    }

    [Fact]
    public void TitlesShrinkToFourFifthsBeforeTheyWrap()
    {
        var title = Body with { Fit = TextFit.ShrinkThenWrap };
        float width = fonts.Layout("Hero roster", title).Width;
        Assert.Equal((1, 40f), Shape(width));
        Assert.Equal((1, 36f), Shape(width * 0.9f));
        Assert.Equal((2, 32f), Shape(width * 0.7f));
        // Half a word's width: the word shrinks rather than tears.
        Assert.Equal((2, 20f), Shape(fonts.Layout("roster", title).Width / 2));

        (int, float) Shape(float place)
        {
            var layout = fonts.Layout("Hero roster", title, place);
            return (layout.Lines, MathF.Round(layout.FontSize, 2));
        }
    }

    [Theory]
    [InlineData("清晨的小海鸥爱唱歌")]
    [InlineData("一二三四五六七八九十一二三四五六")]
    [InlineData("Copper Pot-Maker")]
    [InlineData("Three lines\nthat somebody\nhas fed", 3)]
    public void NamesShrinkUntilTwoLinesHoldThem(string name, int lines = 2)
    {
        var layout = fonts.Layout(name, Body with { Fit = TextFit.TwoLines }, 136);
        Assert.Equal(lines, layout.Lines);
        Assert.InRange(layout.Width, 100, 136.1f);
    }

    [Theory]
    [InlineData("★")]
    [InlineData("→")]
    [InlineData("鼴")]
    [InlineData("똠")]
    [InlineData("Ж")]
    [InlineData("🔥")]
    public void HasGlyphsForSymbolsAndRareCharacters(string character)
    {
        var missing = Picture("\uE123");
        Assert.NotEqual(missing, Picture(character));

        SKColor[] Picture(string text)
        {
            using var bitmap = new SKBitmap(60, 60);
            using (var canvas = new SKCanvas(bitmap)) fonts.Layout(text, Body).Draw(canvas, 0, 0, Body);
            return bitmap.Pixels;
        }
    }

    /// <summary>It stood beside it as a box.</summary>
    [Fact]
    public void TheColorOfAHandTakesNoRoom() => Assert.Equal(fonts.Layout("👍", Body).Width, fonts.Layout("👍🏽", Body).Width);

    /// <summary>Behind Japanese letters the first was half as large again.</summary>
    [Fact]
    public void TheEyesOfAFaceAreAlike() =>
        Assert.Equal(fonts.Layout("は", Body).Width + fonts.Layout("^_^", Body).Width, fonts.Layout("は^_^", Body).Width, 2);

    [Fact]
    public void ColorTagsTakeNoRoomAndOtherBracketsStay()
    {
        Assert.Equal(fonts.Layout("a red b", Body).Width, fonts.Layout("a <color=#FF0000>red</color> b", Body).Width);
        Assert.Equal(fonts.Layout("a red b", Body).Width, fonts.Layout("a <#FF0000>red</color> b", Body).Width);
        Assert.True(fonts.Layout("a <b> b", Body).Width > fonts.Layout("a  b", Body).Width);
        Assert.True(fonts.Layout("<#FF0000>", Body with { Tags = false }).Width > 0);
    }

    [Fact]
    public void DrawsTaggedWordsInTheirColor()
    {
        using var surface = SKSurface.Create(new SKImageInfo(200, 60));
        fonts.Layout("<#102030>■■</color>HH", Body with { Weight = 800 }).Draw(surface.Canvas, 0, 0, Body);
        using var picture = SKBitmap.FromImage(surface.Snapshot());
        Assert.Contains(new SKColor(0x10, 0x20, 0x30), picture.Pixels);
        Assert.Contains(Body.Color, picture.Pixels);
    }

    [Fact]
    public void FindsTheCaretInsideWrittenText()
    {
        var layout = fonts.Layout("Vörsk戦", Body with { Fit = TextFit.None });
        Assert.Equal(0, layout.CaretAt(0));
        Assert.Equal(layout.Width, layout.CaretAt(6), 3);
        for (int i = 0; i <= 6; i++) Assert.Equal(i, layout.IndexAt(layout.CaretAt(i)));
    }

    [Fact]
    public void DrawingAgainLeavesNoGarbage()
    {
        using var surface = SKSurface.Create(new SKImageInfo(400, 100));
        var style = Body with { Outline = 5, Drop = 4 };
        void Draw() => fonts.Layout("Level <#FFFF00>12</color>", style, 300).Draw(surface.Canvas, 0, 0, style);
        for (int i = 0; i < 100; i++) Draw();
        Assert.Equal(0, Garbage.Of(Draw));
    }
}
