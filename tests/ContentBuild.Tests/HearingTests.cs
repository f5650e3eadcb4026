using Vorsk.ContentBuild.Sounds;

namespace Vorsk.ContentBuild.Tests;

public class HearingTests
{
    /// <summary>The K curve by its tables, in decibels.</summary>
    [Theory]
    [InlineData(60, -2.9)]
    [InlineData(997, 0.7)]
    [InlineData(4000, 4)]
    public void HighTonesSeemLouderThanLowOnes(int hertz, double decibels)
    {
        float[] tone = [.. Enumerable.Range(0, SoundFile.Rate).Select(i => MathF.Sin(MathF.Tau * hertz * i / SoundFile.Rate))];
        double loudest = Hearing.Weigh(tone).Skip(SoundFile.Rate / 2).Max();
        Assert.Equal(decibels, 20 * Math.Log10(loudest), 0.2);
    }
}
