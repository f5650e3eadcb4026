using System.Diagnostics;

namespace Vorsk.Together.Tests;

/// <summary>
/// The time of a server and its clients. It goes as fast as the slowest of them, so that nobody misses anything on a busy
/// machine, and faster than the clock where it can.
/// </summary>
sealed class CommonTime : TimeProvider
{
    /// <summary>Sockets keep to the clock, and must give signs of life often enough.</summary>
    const double Speed = 3;

    readonly List<Share> shares = [];
    double reached;

    public double Now
    {
        get
        {
            lock (shares) return reached = shares.Count == 0 ? reached : Math.Max(reached, shares.Min(share => share.Now));
        }
    }

    public override long GetTimestamp() => (long)(Now * TimestampFrequency);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        base.CreateTimer(callback, state, dueTime / Speed, period / Speed);

    public Share Join()
    {
        var share = new Share(this, Now);
        lock (shares) shares.Add(share);
        return share;
    }

    /// <summary>The time of one client.</summary>
    public sealed class Share(CommonTime common, double now) : IDisposable
    {
        public double Now { get; private set; } = now;

        /// <summary>Returns when everybody has come as far, and the workers, who carry messages, had their turn.</summary>
        public void Pass(double seconds)
        {
            long start = Stopwatch.GetTimestamp();
            var turn = Task.Run(static () => { });
            lock (common.shares) Now += seconds;
            while (common.Now < Now || !turn.IsCompleted || Stopwatch.GetElapsedTime(start).TotalSeconds < seconds / Speed)
                Thread.Sleep(1);
        }

        public void Dispose()
        {
            lock (common.shares) common.shares.Remove(this);
        }
    }
}
