using NVorbis;

namespace Vorsk.Client.Tests;

public sealed class RecordedSoundTests
{
    const float Quiet = 0.01f, Silent = 0.001f;

    [Fact]
    public void NoSoundIsMuteOrClicks()
    {
        var faults = new List<string>();
        string[] files = Directory.GetFiles(Path.Combine(ContentFolder.Roots[^1], "sounds"), "*.ogg",
            SearchOption.AllDirectories);
        Assert.NotEmpty(files);
        foreach (string file in files)
        {
            float[] left = Read(file);
            float loudest = left.Max(Math.Abs);
            if (loudest is < 0.05f or > 0.95f) faults.Add($"{file} is as loud as {loudest}");
            if (!Path.GetDirectoryName(file)!.EndsWith("music") && Math.Abs(left[^1]) > Silent) faults.Add($"{file} breaks off");
        }
        Assert.Empty(faults);
    }

    /// <summary>A step between end and beginning that bends more than the music around it is heard as a click.</summary>
    [Theory]
    [InlineData("home")]
    [InlineData("battle")]
    [InlineData("boss")]
    [InlineData("dusk")]
    [InlineData("results")]
    public void MusicGoesOnWithoutASeam(string name)
    {
        float[] left = Read(ContentFolder.Get($"sounds/music/{name}.ogg"));
        float Bend(int at) => Math.Abs(left[at % left.Length] - 2 * left[(at + 1) % left.Length] + left[(at + 2) % left.Length]);
        float seam = Enumerable.Range(left.Length - 2, 3).Max(Bend);
        Assert.True(seam < Quiet, $"bends by {seam}");
    }

    static float[] Read(string file)
    {
        using var reader = new VorbisReader(file);
        float[] both = new float[reader.TotalSamples * reader.Channels];
        for (int done = 0; done < both.Length;)
        {
            int read = reader.ReadSamples(both, done, both.Length - done);
            if (read == 0) throw new EndOfStreamException($"{file} is shorter than it says.");
            done += read;
        }
        return [.. both.Where((_, i) => i % 2 == 0)];
    }
}
