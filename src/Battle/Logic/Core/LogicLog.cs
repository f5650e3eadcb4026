namespace KelGameLogic;

/// <summary>
/// Where the battle logic writes its messages. Without an installed sink they go nowhere;
/// form costly texts only while <see cref="IsInstalled"/>.
/// </summary>
public class LogicLog
{
    static LogicLog? sink;

    public static bool IsInstalled => sink != null;

    public static void Init(LogicLog? sink) => LogicLog.sink = sink;

    public static void Info(string text) => sink?.LogInfo(text);
    public static void Warning(string text) => sink?.LogWarning(text);
    public static void Error(string text) => sink?.LogError(text);

    public virtual void LogInfo(string text) { }
    public virtual void LogWarning(string text) { }
    public virtual void LogError(string text) { }
}
