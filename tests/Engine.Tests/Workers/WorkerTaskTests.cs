using System.Collections;
using System.Diagnostics;

namespace Vorsk.Engine.Tests;

public class WorkerTaskTests
{
    readonly Scene scene = new();
    readonly Recorder host = new SceneObject("host").Add<Recorder>();
    readonly List<string> calls = [];

    /// <summary>Runs frames until the condition holds.</summary>
    void FramesUntil(Func<bool> condition)
    {
        var clock = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(clock.Elapsed < TimeSpan.FromSeconds(20), "waited too long");
            scene.Frame(0.01f);
            Thread.Yield();
        }
    }

    void Note(string step) => calls.Add($"{step} {(Environment.CurrentManagedThreadId == frameThread ? "frame" : "worker")}");

    readonly int frameThread = Environment.CurrentManagedThreadId;

    [Fact]
    public void StepsChangeBetweenWorkerAndFrame()
    {
        var task = host.RunOnWorker(Steps());
        Assert.Equal(WorkerState.Running, task.State);
        FramesUntil(() => task.State != WorkerState.Running);

        Assert.Equal(WorkerState.Done, task.State);
        Assert.Equal(["read worker", "nested worker", "show frame", "next frame", "write worker"], calls);

        IEnumerator Steps()
        {
            Note("read");
            yield return Nested();
            yield return WorkerTask.ToFrame;
            int frame = Time.Frame;
            Note("show");
            yield return null;
            Assert.Equal(frame + 1, Time.Frame);
            Note("next");
            yield return WorkerTask.ToWorker;
            Note("write");
        }
        IEnumerator Nested()
        {
            yield return null;
            Note("nested");
        }
    }

    [Fact]
    public void AFaultEndsTheTaskAndIsKept()
    {
        var task = host.RunOnWorker(Fail());
        FramesUntil(() => task.State != WorkerState.Running);
        Assert.Equal(WorkerState.Error, task.State);
        Assert.IsType<InvalidDataException>(task.Fault);

        static IEnumerator Fail()
        {
            yield return null;
            throw new InvalidDataException("spoilt");
        }
    }

    [Fact]
    public void ATaskIsCancelledWithItsHost()
    {
        using var reached = new ManualResetEventSlim();
        var task = host.RunOnWorker(Endless());
        reached.Wait(TestContext.Current.CancellationToken);
        host.Object.ActiveSelf = false;
        Assert.Equal(WorkerState.Cancelled, task.State);

        IEnumerator Endless()
        {
            while (true)
            {
                reached.Set();
                yield return null;
            }
        }
    }

    [Fact]
    public void PostedCallsRunInTheNextFrameInOrder()
    {
        var worker = new Thread(() => { for (int i = 0; i < 3; i++) { int n = i; scene.Post(() => Note($"{n}")); } });
        worker.Start();
        worker.Join();
        Assert.Empty(calls);
        scene.Frame(0.01f);
        Assert.Equal(["0 frame", "1 frame", "2 frame"], calls);
    }
}
