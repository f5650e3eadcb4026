using System.Collections;

namespace Vorsk.Engine.Tests;

public class RoutineTests
{
    readonly Scene scene = new();
    readonly List<string> calls = [];
    readonly Recorder host;

    public RoutineTests() => host = new SceneObject("host").Add<Recorder>();

    [Fact]
    public void ANestedRoutineRunsInPlaceOfTheOuterOne()
    {
        var routine = host.Run(Outer());
        Assert.Equal(["outer 1", "inner 1"], calls);
        scene.Frame(0.1f);
        Assert.Equal(["outer 1", "inner 1", "inner 2", "outer 2"], calls);
        Assert.False(routine.Running);

        IEnumerator Outer()
        {
            calls.Add("outer 1");
            yield return Inner();
            calls.Add("outer 2");
        }
        IEnumerator Inner()
        {
            calls.Add("inner 1");
            yield return null;
            calls.Add("inner 2");
        }
    }

    [Fact]
    public void WaitsCountScaledTimeUnlessToldOtherwise()
    {
        scene.Clock.Scale = 0.5f;
        // Real time is ahead when they begin to wait.
        scene.Frame(0.1f);
        var scaled = host.Run(WaitOnce(Wait.Seconds(0.2f)));
        var unscaled = host.Run(WaitOnce(Wait.UnscaledSeconds(0.2f)));
        scene.Frame(0.18f);
        Assert.True(unscaled.Running);
        scene.Frame(0.03f);
        Assert.False(unscaled.Running);
        Assert.True(scaled.Running);
        scene.Frame(0.21f);
        Assert.False(scaled.Running);
    }

    [Fact]
    public void PhysicsWaitsSeeTheLengthOfTheStep()
    {
        var deltas = new List<float>();
        host.Run(Steps());
        scene.Frame(0.05f);
        Assert.Equal([0.02f, 0.02f], deltas);

        IEnumerator Steps()
        {
            while (true)
            {
                yield return Wait.PhysicsStep;
                deltas.Add(Time.Delta);
            }
        }
    }

    [Fact]
    public void RoutinesEndWithTheirHostAndRunTheirFinallyBlocks()
    {
        var routine = host.Run(Endless());
        host.Enabled = false;
        scene.Frame(0.1f);
        Assert.True(routine.Running);

        host.Object.ActiveSelf = false;
        Assert.False(routine.Running);
        Assert.Equal(["cleaned up"], calls);
        Assert.False(host.Run(Endless()).Running);

        IEnumerator Endless()
        {
            try { while (true) yield return null; }
            finally { calls.Add("cleaned up"); }
        }
    }

    [Fact]
    public void ARoutineThatStartsInAFrameStepsOncePerFrame()
    {
        int steps = 0;
        host.Object.Add<Starter>(s => s.Steps = Count());
        scene.Frame(0.1f);
        Assert.Equal(1, steps);
        scene.Frame(0.1f);
        Assert.Equal(2, steps);

        IEnumerator Count()
        {
            while (true)
            {
                steps++;
                yield return null;
            }
        }
    }

    [Fact]
    public void AFailureEndsWhatWaitsForItUpToAHandler()
    {
        var unhandled = host.Run(Outer());
        scene.Frame(0.1f);
        Assert.False(unhandled.Running);
        Assert.Equal("broken", unhandled.Failure!.Message);

        var handler = new Handler(Outer());
        var handled = host.Run(handler);
        scene.Frame(0.1f);
        Assert.Equal((true, "broken"), (handled.Running, handler.Seen?.Message));
        scene.Frame(0.1f);
        Assert.Equal((false, null), (handled.Running, handled.Failure));
        Assert.Equal(["cleaned up", "cleaned up"], calls);

        var condition = host.Run(WaitOnce(Wait.Until(static () => throw new InvalidOperationException("no condition"))));
        scene.Frame(0.1f);
        Assert.Equal("no condition", condition.Failure?.Message);

        IEnumerator Outer()
        {
            try { yield return Broken(); }
            finally { calls.Add("cleaned up"); }
            calls.Add("went on");
        }
        static IEnumerator Broken()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }
    }

    /// <summary>Runs a routine and then waits for one more frame, whatever became of it.</summary>
    sealed class Handler(IEnumerator inner) : IEnumerator, IFailureHandler
    {
        int step;

        public Exception? Seen { get; private set; }
        public object? Current => step == 1 ? inner : null;
        public bool MoveNext() => ++step < 3;
        public void Reset() { }

        public bool Handle(Exception failure)
        {
            Seen = failure;
            return true;
        }
    }

    static IEnumerator WaitOnce(Wait wait) { yield return wait; }

    sealed class Starter : Component
    {
        public IEnumerator? Steps { get; set; }

        protected override void Update()
        {
            if (Steps is not null) Run(Steps);
            Steps = null;
        }
    }
}
