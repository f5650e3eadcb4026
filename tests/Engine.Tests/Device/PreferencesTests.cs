namespace Vorsk.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string path = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString(), "preferences.json");

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(path)!, recursive: true);

    [Fact]
    public void KeepsValuesBetweenStarts()
    {
        var first = new Preferences(path);
        Assert.Equal(0.5f, first.GetFloat("MUSIC_VOLUME", 0.5f));
        first.Set("MUSIC_VOLUME", 0.25f);
        first.Set("Character", 7);
        first.Set("Name", "Åsa \"<戦>\"");
        first.Save();

        var second = new Preferences(path);
        Assert.Equal(0.25f, second.GetFloat("MUSIC_VOLUME"));
        Assert.Equal(7, second.GetInt("Character"));
        Assert.Equal("Åsa \"<戦>\"", second.GetString("Name"));
        Assert.Equal(3, second.GetInt("Name", 3));
    }

    [Fact]
    public void AValueThatIsNoneCountsAsMissing()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "{ \"Name\": null }");
        Assert.Equal("nobody", new Preferences(path).GetString("Name", "nobody"));
    }

    [Fact]
    public void SetsADamagedFileAside()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "{ \"Character\": ");
        var preferences = new Preferences(path);
        Assert.False(preferences.Has("Character"));
        preferences.Set("Character", 1);
        preferences.Save();
        Assert.Equal("{ \"Character\": ", File.ReadAllText(path + ".damaged"));
    }

    [Fact]
    public void LastWhereTheDiskTakesNothingAndReachItOnceItDoes()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "{}");
        var preferences = new Preferences(Path.Combine(path, "preferences.json"));
        preferences.Set("Character", 1);
        preferences.Save();
        Assert.Equal(1, preferences.GetInt("Character"));
        File.Delete(path);
        preferences.Save();
        Assert.Equal(1, new Preferences(Path.Combine(path, "preferences.json")).GetInt("Character"));
    }
}
