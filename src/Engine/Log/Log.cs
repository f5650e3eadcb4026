namespace Vorsk.Engine;

public enum LogLevel { Debug, Info, Warning, Error }

/// <param name="Exception">The exception that caused the entry; its stack trace belongs to the entry.</param>
public readonly record struct LogEntry(LogLevel Level, string Message, Exception? Exception = null)
{
    public override string ToString() =>
        Exception is null ? $"{Level}: {Message}" : $"{Level}: {Message}{Environment.NewLine}{Exception}";
}

/// <summary>The program's log. Entries go to every listener, on the thread that wrote them.</summary>
public static class Log
{
    static readonly Lock Gate = new();
    static Action<LogEntry>[] listeners = [];

    public static bool On { get; set; } = true;
    public static LogLevel Lowest { get; set; } = LogLevel.Info;

    public static void Debug(string message) => Write(new(LogLevel.Debug, message));
    public static void Info(string message) => Write(new(LogLevel.Info, message));
    public static void Warning(string message) => Write(new(LogLevel.Warning, message));
    public static void Error(string message, Exception? exception = null) => Write(new(LogLevel.Error, message, exception));
    public static void Error(Exception exception) => Error(exception.Message, exception);

    /// <summary>Adds a listener; disposing the result removes it.</summary>
    public static IDisposable Listen(Action<LogEntry> listener)
    {
        lock (Gate) listeners = [.. listeners, listener];
        return new Subscription(listener);
    }

    static void Write(LogEntry entry)
    {
        if (!On || entry.Level < Lowest) return;
        foreach (var listener in listeners) listener(entry);
    }

    sealed class Subscription(Action<LogEntry> listener) : IDisposable
    {
        Action<LogEntry>? listener = listener;

        public void Dispose()
        {
            lock (Gate)
            {
                if (listener is null) return;
                var left = listeners.ToList();
                left.Remove(listener);
                listeners = [.. left];
                listener = null;
            }
        }
    }
}
