using System.Globalization;

namespace Vorsk.Client.Tests;

public sealed class DodgeSwipeSetupTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("650", "abc", 650, 0.2f)]
    [InlineData("", "0.35", 800, 0.35f)]
    public void OnlyNumbersAreTaken(string threshold, string time, float distance, float seconds)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        game.Scene.Templates.Create("CoreUI");
        var settings = new SceneObject("Hands").Add<BattleInputManager>().InputSettings;
        var page = CoreUI.ShowPage<DodgeSwipeSetup>();
        game.Frame();
        var fields = new List<TextField>();
        page.Object.GetAll(fields);
        Assert.Equal(["800", "0.2"], fields.Select(static field => field.Text));
        (fields[0].Text, fields[1].Text) = (threshold, time);
        page.OnClose();
        Assert.Equal((distance, seconds), (settings.DodgeActivationThresholdDistance, settings.DodgeActivationTimeLimit));
        Assert.False(page.IsShown);
    }
}
