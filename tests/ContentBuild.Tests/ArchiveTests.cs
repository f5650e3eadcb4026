using System.IO.Compression;
using Vorsk.ContentBuild.Downloads;

namespace Vorsk.ContentBuild.Tests;

public sealed class ArchiveTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorsk").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Players fetch an archive again only if what is in it has changed.</summary>
    [Fact]
    public async Task TheSameFileMakesTheSameArchiveAtAnyTime()
    {
        var cancel = TestContext.Current.CancellationToken;
        string file = Path.Combine(folder, "list.txt"), archive = Path.Combine(folder, "list.zip");
        var archives = new List<byte[]>();
        for (int year = 2000; year < 2002; year++)
        {
            await File.WriteAllTextAsync(file, "plums", cancel);
            File.SetLastWriteTimeUtc(file, new(year, 1, 1));
            AssetBundleCompressTool.ZipFile(file, folder);
            archives.Add(await File.ReadAllBytesAsync(archive, cancel));
        }
        Assert.Equal(archives[0], archives[1]);
        using (var packed = await ZipFile.OpenReadAsync(archive, cancel))
            Assert.Equal(("list.txt", 5), (Assert.Single(packed.Entries).Name, packed.Entries[0].Length));

        AssetBundleCompressTool.ZipFile(Path.Combine(folder, "nothing.txt"), folder);
        Assert.False(File.Exists(Path.Combine(folder, "nothing.zip")));
    }
}
