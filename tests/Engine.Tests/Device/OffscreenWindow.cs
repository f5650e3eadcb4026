using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Vorsk.Engine.Tests;

/// <summary>
/// A window without a display for tests that need OpenGL. A context belongs to one thread, so tests hand their work over:
/// <c>[Collection("Window")] public class XTests(OffscreenWindow screen)</c> and <c>screen.Run(window => …)</c>.
/// </summary>
public sealed class OffscreenWindow : IDisposable
{
    readonly BlockingCollection<Action> work = [];
    readonly Thread thread;
    GameWindow? window;

    public OffscreenWindow()
    {
        thread = new Thread(Work) { IsBackground = true };
        thread.Start();
    }

    public void Run(Action<GameWindow> test) => Do(() =>
    {
        window ??= new(new() { Width = 640, Height = 360, Offscreen = true });
        window.Closing = false;
        test(window);
    });

    /// <summary>The next test gets another window.</summary>
    public void Close() => Do(() =>
    {
        window?.Dispose();
        window = null;
    });

    public void Dispose()
    {
        Close();
        work.CompleteAdding();
        thread.Join();
    }

    void Do(Action action)
    {
        using var done = new ManualResetEventSlim();
        Exception? failure = null;
        work.Add(() =>
        {
            try { action(); }
            catch (Exception e) { failure = e; }
            finally { done.Set(); }
        });
        done.Wait();
        if (failure != null) ExceptionDispatchInfo.Throw(failure);
    }

    void Work()
    {
        foreach (var action in work.GetConsumingEnumerable()) action();
    }
}

[CollectionDefinition("Window", DisableParallelization = true)]
public sealed class WindowTests : ICollectionFixture<OffscreenWindow>;
