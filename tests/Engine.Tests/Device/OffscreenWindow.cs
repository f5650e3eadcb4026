using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Vorsk.Engine.Tests;

/// <summary>
/// A window without a display for tests that need OpenGL. A context belongs to one thread, so tests hand their work over:
/// <c>[Collection("Window")] public class XTests(OffscreenWindow screen)</c> and <c>screen.Run(window => …)</c>.
/// </summary>
public sealed class OffscreenWindow : IDisposable
{
    readonly BlockingCollection<Action<Lazy<GameWindow>>> work = [];
    readonly Thread thread;

    public OffscreenWindow()
    {
        thread = new Thread(Work) { IsBackground = true };
        thread.Start();
    }

    public void Run(Action<GameWindow> test)
    {
        using var done = new ManualResetEventSlim();
        Exception? failure = null;
        work.Add(window =>
        {
            try { test(window.Value); }
            catch (Exception e) { failure = e; }
            finally { done.Set(); }
        });
        done.Wait();
        if (failure != null) ExceptionDispatchInfo.Throw(failure);
    }

    public void Dispose()
    {
        work.CompleteAdding();
        thread.Join();
    }

    void Work()
    {
        // Opened by the first test, which then tells why it can't be.
        var window = new Lazy<GameWindow>(() => new(new() { Width = 640, Height = 360, Offscreen = true }));
        foreach (var test in work.GetConsumingEnumerable()) test(window);
        if (window.IsValueCreated) window.Value.Dispose();
    }
}

[CollectionDefinition("Window", DisableParallelization = true)]
public sealed class WindowTests : ICollectionFixture<OffscreenWindow>;
