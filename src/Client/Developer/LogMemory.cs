namespace Core.UI;

/// <summary>Keeps the newest lines of the log. They may come from any thread.</summary>
public sealed class LogMemory
{
    public const int MaxLogCount = 9999;

    [ThreadStatic]
    static bool isShowing;

    readonly Lock gate = new();
    readonly Queue<LogData> lines = new(MaxLogCount);

    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }

    public void Clear()
    {
        lock (gate)
        {
            lines.Clear();
            Version++;
        }
    }

    public List<LogData> Find(Func<LogData, bool> wanted)
    {
        lock (gate) return [.. lines.Where(wanted)];
    }

    /// <summary>Does something that shows the log. What is logged by that isn't kept, or there would be no end of it.</summary>
    public static void Unheard(Action show)
    {
        isShowing = true;
        try { show(); }
        finally { isShowing = false; }
    }

    public void Take(LogEntry entry)
    {
        if (isShowing) return;
        lock (gate)
        {
            if (lines.Count == MaxLogCount) lines.Dequeue();
            lines.Enqueue(LogData.Of(entry));
            Version++;
        }
    }
}
