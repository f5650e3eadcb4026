namespace Vorsk.ContentBuild.Tests;

public sealed class ContentBuilderTests : IDisposable
{
    readonly string repository = Directory.CreateTempSubdirectory("vorsk").FullName;

    public void Dispose() => Directory.Delete(repository, recursive: true);

    [Fact]
    public async Task BuildsAtTheSameTimeWaitForEachOther()
    {
        Directory.CreateDirectory(Path.Combine(repository, "content"));
        var step = new SlowStep();
        bool[] good = await Task.WhenAll(Enumerable.Range(0, 3)
            .Select(_ => Task.Run(() => new ContentBuilder(repository).Run([step]))));

        Assert.All(good, Assert.True);
        Assert.Equal(1, step.Runs);
        Assert.Equal("made", await File.ReadAllTextAsync(Path.Combine(repository, ".build/content/slow/file"),
            TestContext.Current.CancellationToken));
    }

    sealed class SlowStep : IContentStep
    {
        public int Runs;

        public string Output => "slow";
        public IReadOnlyList<string> Sources => [];

        public void Run(ContentFolders folders)
        {
            Interlocked.Increment(ref Runs);
            Thread.Sleep(100);
            File.WriteAllText(Path.Combine(folders.Output, "file"), "made");
        }
    }
}
