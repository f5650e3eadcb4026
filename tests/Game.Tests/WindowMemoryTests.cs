using Vorsk.Engine;

namespace Vorsk.Game.Tests;

public sealed class WindowMemoryTests : IDisposable
{
    readonly string path = Path.Combine(Path.GetTempPath(), Guid.NewGuid() + ".json");

    public void Dispose() => File.Delete(path);

    [Fact]
    public void SettingsThatNeverShowedAPictureAreNotTriedAgain()
    {
        var bad = Start();
        bad.Preferences.Set("WINDOW_FULL_SCREEN", 1);
        bad.Preferences.Save();

        Assert.True(Start().Memory.Recall().FullScreen);
        Start((640, 480)).Memory.Trust();
        var second = Start();
        Assert.False(second.Memory.Recall().FullScreen);
        second.Memory.Trust();
        Assert.True(Start().Memory.Recall().FullScreen);
    }

    [Fact]
    public void AnAskedSizeHoldsForOneRun()
    {
        Assert.Equal(640, Start((640, 480)).Memory.Recall().Width);
        Assert.Equal(1280, Start().Memory.Recall().Width);
    }

    [Fact]
    public void ASizeThatNoWindowCanHaveIsForgotten()
    {
        var kept = Start().Preferences;
        kept.Set("WINDOW_WIDTH", -5);
        kept.Save();
        Assert.Equal(1280, Start().Memory.Recall().Width);
    }

    (Preferences Preferences, WindowMemory Memory) Start((int, int)? asked = null)
    {
        var preferences = new Preferences(path);
        return (preferences, new(preferences, asked));
    }
}
