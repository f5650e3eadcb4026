using System.Globalization;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>Writes this run's log to the console and to a file of its own, and keeps the files of the last runs.</summary>
sealed class LogFile : IDisposable
{
    const int Kept = 5;
    readonly TextWriter writer;
    readonly IDisposable listening;

    public LogFile(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (string old in Directory.GetFiles(folder, "*.log").Order(StringComparer.Ordinal).SkipLast(Kept - 1)) File.Delete(old);
        string name = DateTime.Now.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture) + ".log";
        writer = TextWriter.Synchronized(new StreamWriter(Path.Combine(folder, name)) { AutoFlush = true });
        listening = Log.Listen(Write);
        AppDomain.CurrentDomain.UnhandledException += (_, e) => Log.Error("A fault ended the game.", e.ExceptionObject as Exception);
    }

    public void Dispose()
    {
        listening.Dispose();
        writer.Dispose();
    }

    void Write(LogEntry entry)
    {
        writer.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {entry}");
        (entry.Level < LogLevel.Warning ? Console.Out : Console.Error).WriteLine(entry);
    }
}
