using static Vorsk.Client.LocalFileManager;
using static Vorsk.Client.LocalFileManager.RelativePaths;

namespace Vorsk.Client.Tests;

public sealed class LocalFileTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ATextIsStoredInItsOldForm()
    {
        Save("a.sav", "abc", PersistentDataPath);
        Assert.Equal("0001000000FFFFFFFF01000000000000000601000000036162630B", Hex("a.sav"));
        Assert.Equal("abc", Load("a.sav", PersistentDataPath));

        string longer = new('é', 100);
        Save("a.sav", longer, PersistentDataPath);
        Assert.Equal("C801", Hex("a.sav").Substring(44, 4));
        Assert.Equal(longer, Load("a.sav", PersistentDataPath));
        Assert.Equal("", Load("missing.sav", PersistentDataPath));
    }

    [Fact]
    public void WhatIsNoTextDestroysNothing()
    {
        Save("a.sav", "kept", PersistentDataPath);
        Save("a.sav", null, PersistentDataPath);
        Assert.Equal("kept", Load("a.sav", PersistentDataPath));

        byte[] whole = File.ReadAllBytes(DataFolder.Get("a.sav"));
        foreach (byte[] broken in (byte[][])[[], [0, 1, 0], [.. "just a text"u8], whole[..^3], WithLength(whole, -1),
            WithLength(whole, long.MaxValue)])
        {
            SaveToDirectory(DataFolder.Get("a.sav"), broken);
            Assert.Throws<InvalidDataException>(() => Load("a.sav", PersistentDataPath));
            Assert.Equal("", LoadIfIntact("a.sav", PersistentDataPath));
            Assert.Equal(broken, File.ReadAllBytes(DataFolder.Get("a.sav.damaged")));
        }
    }

    /// <summary>The length of the text stands behind 22 other bytes, seven bits in each byte.</summary>
    static byte[] WithLength(byte[] whole, long length)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(whole[..22]);
        writer.Write7BitEncodedInt64(length);
        writer.Write(whole[23..]);
        return bytes.ToArray();
    }

    [Fact]
    public void AFolderIsCopiedWithoutWhatIsSkippedAndNeverOntoItself()
    {
        string from = DataFolder.Get("from"), to = DataFolder.Get("to");
        foreach (string file in (string[])["a.txt", "b.meta", "in/c.txt", "in/d.meta"]) SaveToDirectory(from, file, [1]);
        SaveToDirectory(to, "old.txt", [1]);
        CopyDirectory(from, to, [".meta"]);
        var copied = Directory.GetFiles(to, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(to, file));
        Assert.Equal(["a.txt", "in/c.txt"], copied.Order());

        foreach (string bad in (string[])[from, Path.Join(from, "in"), DataFolder.Root])
            Assert.Throws<ArgumentException>(() => CopyDirectory(from, bad, []));
        Assert.True(IsFileExist(from, "in/c.txt"));
        ClearDirectory(from);
        Assert.Empty(Directory.GetFileSystemEntries(from));
        Assert.Equal((true, false), (IsDirectoryWritable(from), IsDirectoryWritable(DataFolder.Get("missing"))));
        Assert.Null(GetFilesFromDirectory(DataFolder.Get("missing")));
        Assert.Throws<IOException>(() => CopyFile(Path.Join(to, "a.txt"), Path.Join(to, "in"), "c.txt"));
    }

    [Theory]
    [InlineData("a\\b", "a/b/", "a/b")]
    [InlineData("a/b/", "a/b/", "a/b/")]
    [InlineData("//x", "//x/", "/x")]
    public void PathsGetTheirSlashes(string path, string folder, string relative) =>
        Assert.Equal((folder, relative), (EnsurePathString(path), EnsureRelativePathString(path)));

    [Fact]
    public void SettingsOutliveAProgramThatWasKilled()
    {
        PlayerSaveDataSingleton.Instance.QuickCast = true;
        PlayerSaveDataSingleton.Instance.TapToMove = PlayerSaveDataSingleton.Instance.HintsDisplay = false;
        PlayerSaveDataSingleton.Instance.SaveToFile();
        // It ended while it wrote the file once more.
        File.WriteAllText(DataFolder.Get("SettingsSave.sav.new"), "half");

        SingleInstances.Isolate();
        var kept = PlayerSaveDataSingleton.Instance;
        Assert.Equal((true, true, false, true), (kept.QuickCast, kept.TapToMove, kept.HintsDisplay, kept.NumericHeroHP));
    }

    [Theory]
    [InlineData("""{"quick_cast": 1, "emotes_all": 0, "hints_display": "?"}""", true, false, true)]
    [InlineData("[1]", false, true, true)]
    [InlineData("""{"quick_cast": true, "name": "\ud83d"}""", false, true, true)]
    [InlineData("", false, true, true)]
    public void SettingsThatCannotBeReadKeepTheirUsualValues(string text, bool quickCast, bool emotes, bool hints)
    {
        var settings = new PlayerSaveDataSingleton();
        settings.DeserializeSettings(text);
        Assert.Equal((quickCast, emotes, hints), (settings.QuickCast, settings.ShowEmotesAll, settings.HintsDisplay));
    }

    [Fact]
    public void WithoutAWordOfTheDeviceAnInchHasTheUsualPixels()
    {
        game.Stage.Interface.Screen = new(576, 768);
        Assert.Equal(10, PlayerSaveDataSingleton.DeviceDiagonalSizeInInches());
    }

    static string Hex(string file) => Convert.ToHexString(File.ReadAllBytes(DataFolder.Get(file)));
}
