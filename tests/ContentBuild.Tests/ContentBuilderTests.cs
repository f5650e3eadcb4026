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

    [Fact]
    public void AStepWaitsUntilWhatItReadsIsMended()
    {
        string tale = Path.Combine(Directory.CreateDirectory(Path.Combine(repository, "content")).FullName, "tale");
        Assert.Equal((false, ""), Tell("fault"));
        Assert.Equal((true, "old"), Tell("old"));
        Assert.Equal((false, "old"), Tell("fault"));
        Assert.Equal((true, "new"), Tell("new"));

        (bool Good, string Heard) Tell(string text)
        {
            File.WriteAllText(tale, text);
            bool good = new ContentBuilder(repository).Run([new Teller(), new Listener()]);
            string heard = Path.Combine(repository, ".build/content/heard/tale");
            return (good, File.Exists(heard) ? File.ReadAllText(heard) : "");
        }
    }

    sealed class Teller : IContentStep
    {
        public string Output => "told";
        public IReadOnlyList<string> Sources => ["tale"];

        public void Run(ContentFolders folders)
        {
            string tale = File.ReadAllText(Path.Combine(folders.Source, "tale"));
            if (tale == "fault") throw new ContentException("tale", 1, "a fault");
            File.WriteAllText(Path.Combine(folders.Output, "tale"), tale);
        }
    }

    sealed class Listener : IContentStep
    {
        public string Output => "heard";
        public IReadOnlyList<string> Sources => [];
        public IReadOnlyList<string> Reads => ["told"];

        public void Run(ContentFolders folders) =>
            File.Copy(Path.Combine(folders.Built, "told", "tale"), Path.Combine(folders.Output, "tale"));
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
