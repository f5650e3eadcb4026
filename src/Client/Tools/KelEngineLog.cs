using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Passes the battle's messages on to the log of the program.</summary>
/// <param name="header">Tells whose battle it is.</param>
public sealed class KelEngineLog(string header) : LogicLog
{
    public override void LogInfo(string text) => Log.Info(header + text);
    public override void LogWarning(string text) => Log.Warning(header + text);
    public override void LogError(string text) => Log.Error(header + text);
}

/// <summary>Writes the messages of a battle into a file of their own, which begins anew with each battle.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class KelEngineToDriveLog : LogicLog
{
    readonly string path = DataFolder.Get("gameplay_log.txt");

    public KelEngineToDriveLog() => SafeFile.Write(path, "");

    public override void LogInfo(string text) => Append(text);
    public override void LogWarning(string text) => Append(text);
    public override void LogError(string text) => Append(text);

    void Append(string text) => File.AppendAllText(path, text + Environment.NewLine);
}
