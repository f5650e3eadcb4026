namespace Vorsk.ContentBuild.Tests;

public sealed class PackagesTests : IDisposable
{
    readonly string cache = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(cache, recursive: true);

    /// <summary>Those of other versions are whole, and another checkout may need them.</summary>
    [Fact]
    public void OnlyWhatAFetchWasCutOffInIsLeftOver()
    {
        string cutOff = $"packages-1f.{int.MaxValue}";
        foreach (string folder in new[] { "packages-0a", cutOff, $"packages-1f.{Environment.ProcessId}" })
            Directory.CreateDirectory(Path.Combine(cache, folder));
        Assert.Equal([Path.Combine(cache, cutOff)], Packages.Unfinished(cache));
    }
}
