namespace Vorsk.Client.Tests;

public sealed class BroadcastPaceTests
{
    const float Step = 0.05f;

    [Fact]
    public void AServerThatStoodStillIsSoonForgotten()
    {
        var pace = new BroadcastPace(Step);
        for (uint tag = 1; tag <= 900; tag++) pace.Add(tag, tag * Step + (tag > 600 ? 5 : 0));
        Assert.Equal(Step, pace.AverageStep, 0.0005f);
    }
}
