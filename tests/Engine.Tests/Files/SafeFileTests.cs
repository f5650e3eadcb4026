namespace Vorsk.Engine.Tests;

public sealed class SafeFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("files").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ADamagedFileIsSetAside()
    {
        string path = Path.Combine(folder, "deep", "number.txt");
        Assert.False(SafeFile.TryRead(path, Parse, out _));
        SafeFile.Write(path, "12");
        Assert.True(SafeFile.TryRead(path, Parse, out int number));
        Assert.Equal(12, number);

        File.WriteAllText(path, "twelve");
        Assert.False(SafeFile.TryRead(path, Parse, out _));
        Assert.Equal(["number.txt.damaged"], Directory.GetFiles(Path.GetDirectoryName(path)!).Select(Path.GetFileName));

        static int Parse(byte[] bytes) => int.Parse(bytes);
    }

    [Fact]
    public void SeveralMayWriteOneFileAtOnce()
    {
        string path = Path.Combine(folder, "one.txt");
        string[] texts = [.. Enumerable.Range(0, 8).Select(number => new string((char)('a' + number), 50_000))];
        Parallel.ForEach(Enumerable.Range(0, 200), turn => SafeFile.Write(path, texts[turn % texts.Length]));
        Assert.Contains(File.ReadAllText(path), texts);
        Assert.Single(Directory.GetFiles(folder));
    }

    [Fact]
    public void WhatCannotBeWrittenLeavesNothingBehind()
    {
        string taken = Directory.CreateDirectory(Path.Combine(folder, "taken")).FullName;
        Assert.ThrowsAny<SystemException>(() => SafeFile.Write(taken, "12"));
        Assert.Empty(Directory.GetFiles(folder));
    }

    [Theory]
    [InlineData("saves/one.json", true)]
    [InlineData("../one.json", false)]
    [InlineData("/etc/one.json", false)]
    [InlineData("saves/../../vorsk-other", false)]
    public void PathsStayInTheDataFolder(string path, bool allowed)
    {
        if (allowed) Assert.StartsWith(DataFolder.Root, DataFolder.Get(path));
        else Assert.Throws<ArgumentException>(() => DataFolder.Get(path));
    }
}
