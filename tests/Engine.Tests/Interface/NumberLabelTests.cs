namespace Vorsk.Engine.Tests;

public sealed class NumberLabelTests : IDisposable
{
    readonly InterfaceFixture stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("n0", "/", 1284, 1600, "1,284/1,600")]
    [InlineData("00", ":", 1, 5, "01:05")]
    [InlineData("n0", "/", -64, null, "-64")]
    public void NumbersAreAsWideAsTheTextThatSaysTheSame(string format, string between, int first,
        int? second, string text)
    {
        var box = stage.Box("Box", 0, 0, 900, 100).Object;
        var number = new SceneObject("Number", box).Add<NumberLabel>();
        (number.Format, number.Between) = (format, between);
        // What it showed before leaves nothing behind.
        number.Show(first, 1_000_000);
        number.Show(first, second);
        var label = new SceneObject("Text", box).Add<Label>();
        label.Text = text;
        Assert.Equal(label.Wanted(Axis.X), number.Wanted(Axis.X), 2f);
    }

    [Fact]
    public void NumbersAreWrittenAsTheLanguageDoes()
    {
        var number = new SceneObject("Number", stage.Canvas.Object).Add<NumberLabel>();
        number.Show(1284);
        float width = number.Wanted(Axis.X);
        stage.Interface.NumberForm = new("") { NumberFormat = { NumberGroupSeparator = "---" } };
        number.Show(1285);
        Assert.True(number.Wanted(Axis.X) > width + 10);
    }

    [Fact]
    public void ARowKeepsRoomForANumber()
    {
        var row = stage.Box("Row", 0, 0, 900, 100).Object.Add<RowLayout>();
        var number = new SceneObject("Number", row.Object).Add<NumberLabel>();
        number.Show(1284);
        row.Rebuild();
        Assert.InRange(number.Rect.Width, 20, 200);
    }
}
