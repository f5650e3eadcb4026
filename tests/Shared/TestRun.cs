using System.Collections.Concurrent;

[assembly: AssemblyFixture(typeof(Vorsk.Tests.TestRun))]

namespace Vorsk.Tests;

/// <summary>
/// What holds for all tests of a project: whatever they leave in the temporary folder goes with the run, and the run fails if a
/// task broke down whose end nobody looked at.
/// </summary>
public sealed class TestRun : IDisposable
{
    const string TemporaryFolder = "TMPDIR";

    readonly string folder = Directory.CreateTempSubdirectory("vorsk-tests-").FullName;
    readonly ConcurrentQueue<UnobservedTaskExceptionEventArgs> faults = [];

    public TestRun()
    {
        Environment.SetEnvironmentVariable(TemporaryFolder, folder);
        TaskScheduler.UnobservedTaskException += Keep;
    }

    public void Dispose()
    {
        // Only a task that is gone can't be awaited any more.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        TaskScheduler.UnobservedTaskException -= Keep;
        Directory.Delete(folder, recursive: true);
        var unseen = faults.Where(static fault => !fault.Observed).Select(static fault => fault.Exception).ToList();
        if (unseen.Count > 0) throw new AggregateException("Tasks broke down whose end nobody looked at.", unseen);
    }

    void Keep(object? sender, UnobservedTaskExceptionEventArgs fault) => faults.Enqueue(fault);
}
