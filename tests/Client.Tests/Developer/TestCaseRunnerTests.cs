namespace Vorsk.Client.Tests.Developer;

public sealed class TestCaseRunnerTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<string> told = [];
    readonly IDisposable listening;

    public TestCaseRunnerTests()
    {
        int thread = Environment.CurrentManagedThreadId;
        listening = Log.Listen(entry => { if (Environment.CurrentManagedThreadId == thread) told.Add(entry.Message); });
    }

    public void Dispose()
    {
        listening.Dispose();
        game.Dispose();
    }

    [Fact]
    public void TheChecksOfAvoidancePass()
    {
        var runner = new TestCaseRunner();
        UnitTestLoader.Register(runner);
        Assert.True(runner.Run() == 0, string.Join("\n", told));
    }

    [Fact]
    public void AFailureIsToldAndCanEndTheRun()
    {
        var runner = new TestCaseRunner();
        runner.Add(Good);
        runner.Add(Thrown);
        runner.Add(Good);

        Assert.Equal(1, runner.Run(stopsAtFailure: true));
        Assert.Matches(@"^\(1/3\) Good, Elapsed: \d+ms -->  PASSED!$", told[0]);
        Assert.Matches(@"^\(2/3\) Thrown, Elapsed: \d+ms --> error: no good$", told[1]);
        Assert.Equal("End of running Test Cases", told[2]);
    }

    static string Good() => "";
    static string Thrown() => throw new InvalidOperationException("no good");
}
