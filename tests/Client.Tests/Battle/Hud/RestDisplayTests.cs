namespace Vorsk.Client.Tests;

public sealed class RestDisplayTests : IDisposable
{
    readonly ClientFixture client = new();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(7.9f, "7", false)]
    [InlineData(5.2f, "5", false)]
    [InlineData(4.9f, "4", true)]
    [InlineData(1f, "1", true)]
    [InlineData(0.37f, "0.4", true)]
    [InlineData(0.04f, "0.0", true)]
    [InlineData(null, "", false)]
    public void TheLastSecondsAreCountedInTenthsAndInGreen(float? left, string text, bool isGreen)
    {
        var display = client.Scene.Templates.Create("SkillCard", client.Stage.Canvas.Object).Get<RestDisplay>()!;
        display.ShowSeconds(12);
        display.ShowSeconds(left);
        var label = display.Object.Find("Seconds")!.Get<Label>()!;
        Assert.Equal(text, label.Text);
        if (text != "") Assert.Equal(isGreen ? display.AlmostFinishColor : display.NormalColor, label.Color);
    }

    [Fact]
    public void TenthsAreWrittenAsTheLanguageDoes()
    {
        LocalizationManager.Instance.Initialize(SystemLanguage.Vietnamese);
        var display = client.Scene.Templates.Create("SkillCard", client.Stage.Canvas.Object).Get<RestDisplay>()!;
        display.ShowSeconds(0.4f);
        Assert.Equal("0,4", display.Object.Find("Seconds")!.Get<Label>()!.Text);
    }
}
