using System.Diagnostics;
using System.Runtime.CompilerServices;
using Vorsk.Client;
using Vorsk.Engine;

/// <summary>The game without a display, played frame by frame to see what a frame costs.</summary>
sealed class FrameMeter : IDisposable
{
    const int WarmUpFrames = 60, Frames = 160;
    readonly GameWindow window = new(new() { Width = 1280, Height = 720, Offscreen = true });

    public FrameMeter()
    {
        // Templates name classes of the game, which a part of the engine by itself doesn't load.
        RuntimeHelpers.RunModuleConstructor(typeof(ClientMstDataManager).Module.ModuleHandle);
        Host = new(window);
    }

    public GameHost Host { get; }

    /// <summary>The median time of a whole frame, and the garbage that one leaves on average.</summary>
    /// <param name="change">Called before each frame, outside the measurement.</param>
    public (double Milliseconds, long Bytes) Measure(Action<int> change)
    {
        var (times, bytes) = MeasureAll(change);
        return (times[Frames / 2], bytes);
    }

    /// <summary>All frames by their time, the fastest first.</summary>
    public (double[] Milliseconds, long Bytes) MeasureAll(Action<int> change)
    {
        double[] times = new double[Frames];
        long garbage = 0;
        for (int frame = -WarmUpFrames; frame < Frames; frame++)
        {
            change(frame + WarmUpFrames);
            long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            window.Input.NextFrame(1 / 60f);
            Host.Update(1 / 60f);
            if (Host.Draw()) window.Present();
            window.Gl.Finish();
            if (frame < 0) continue;
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            garbage += GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        Array.Sort(times);
        return (times, garbage / Frames);
    }

    public void Dispose()
    {
        Host.Dispose();
        window.Dispose();
    }
}
