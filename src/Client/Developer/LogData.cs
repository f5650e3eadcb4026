namespace Core.UI;

/// <summary>Kinds of lines in the log console.</summary>
public enum LogType { Error, Assert, Warning, Log, Exception }

/// <summary>A line of the log as the console keeps it.</summary>
/// <param name="StackTrace">Empty where nothing was thrown.</param>
public sealed record LogData(string LogString, string StackTrace, LogType Type)
{
    public static LogData Of(LogEntry entry) => new(
        entry.Message, entry.Exception?.StackTrace ?? "",
        entry.Exception is not null ? LogType.Exception : entry.Level switch
        {
            LogLevel.Error => LogType.Error,
            LogLevel.Warning => LogType.Warning,
            _ => LogType.Log,
        });

    /// <summary>In the colour of its kind.</summary>
    public override string ToString()
    {
        string color = Type switch { LogType.Log => "#ffffffff", LogType.Warning => "#ffff00ff", _ => "#ff0000ff" };
        return $"<color={color}>{LogString}</color>";
    }
}
