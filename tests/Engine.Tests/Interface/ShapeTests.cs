using System.Numerics;

namespace Vorsk.Engine.Tests;

public sealed class ShapeTests : IDisposable
{
    readonly InterfaceFixture stage = new();
    public void Dispose() => stage.Dispose();

    [Fact]
    public void APageAndItsCopiesFollowTheShapeOfTheWindowThereAndBack()
    {
        using var folder = new TemplateFolder()
            .Write("Shared.library.xml", """
                <Library>
                  <Style name="side" left="24" right="24" top="1010" bottom="18"
                    lying.right="24" lying.width="1080" lying.top="132" lying.bottom="28"/>
                </Library>
                """)
            .Write("Page.xml", """
                <Area>
                  <Area id="Side" style="side"/>
                  <Area id="Lines" left="0" right="0" bottom="0" height="178"
                    lying.left="0" lying.width="184" lying.top="0" lying.bottom="0">
                    <Row id="Row" lying.turned="yes" lying.gap="8">
                      <Area width="fill" lying.height="fill"/><Area width="fill" lying.height="fill"/>
                    </Row>
                  </Area>
                </Area>
                """);
        Vector2 upright = new(621, 1104), lying = new(1104, 621);
        _ = new Sprites(folder.Templates);
        var page = folder.Templates.Create("Page", stage.Canvas.Object);
        string first = Places(page);
        stage.Interface.Screen = lying;
        string second = Places(page);
        Assert.NotEqual(first, second);
        var copy = page.Clone(stage.Canvas.Object);
        Assert.Equal(second, Places(copy));
        Assert.Equal(second, Places(folder.Templates.Create("Page", stage.Canvas.Object)));
        stage.Interface.Screen = upright;
        Assert.Equal(first, Places(page));
        Assert.Equal(first, Places(copy));
        Assert.Contains("Side 1194 1180", first);
        Assert.Contains("Side 1080 1082", second);
    }

    [Theory]
    [InlineData("top='10' height='50' lying.top='20'", 50)]
    [InlineData("bottom='10' height='50' lying.top='20'", 50)]
    [InlineData("top='10' height='50' lying.height='80'", 80)]
    [InlineData("top='10' height='50' lying.top='20' lying.bottom='0'", 280)]
    [InlineData("top='10' bottom='90' lying.bottom='0'", 300)]
    public void WhatOnlyMovesInALyingWindowKeepsItsSize(string place, float height)
    {
        using var folder = new TemplateFolder().Write("Page.xml", $"<Area height='300'><Area {place}/></Area>");
        _ = new Sprites(folder.Templates);
        stage.Interface.Screen = new(1104, 621);
        var page = folder.Templates.Create("Page", stage.Canvas.Object);
        stage.Draw();
        Assert.Equal(height, ((RectTransform)page.Children[0].Transform).Height, 0.1f);
    }

    [Fact]
    public void TheLastWordCountsAndUprightSizesComeBack()
    {
        using var folder = new TemplateFolder()
            .Write("Shared.library.xml", """
                <Library>
                  <Style name="note" lying.size="36" size="33"/>
                  <Template name="Note"><Text style="note"/></Template>
                </Library>
                """)
            .Write("Page.xml", """
                <Area>
                  <Text id="A" style="note"/>
                  <Text id="B" style="note" size="60"/>
                  <Note id="C" lying.size="40"/>
                </Area>
                """);
        _ = new Sprites(folder.Templates);
        var page = folder.Templates.Create("Page", stage.Canvas.Object);
        string Sizes()
        {
            stage.Frame();
            return string.Join(" ", page.Children.Select(c => c.Get<Label>()!.Size));
        }
        Assert.Equal("33 60 33", Sizes());
        stage.Interface.Screen = new(1104, 621);
        Assert.Equal("36 60 40", Sizes());
        stage.Interface.Screen = new(621, 1104);
        Assert.Equal("33 60 33", Sizes());
    }

    string Places(SceneObject page)
    {
        stage.Frame();
        stage.Draw();
        var all = new List<RectTransform>();
        page.GetAll(all, inactive: true);
        return string.Join("; ",
            all.Select(r => $"{r.Object.Name} {r.Width:0} {r.Height:0} at {r.LocalPosition.X:0} {r.LocalPosition.Y:0}"));
    }
}
