using System.Globalization;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>
/// Writes this run's log to a file of its own, and keeps the files of the last runs. A terminal shows what goes wrong, whoever reads
/// the output all of it.
/// </summary>
sealed class LogFile : IDisposable
{
    const int Kept = 5;
    readonly Lock gate = new();
    readonly string folder;
    readonly long mostBytes;
    StreamWriter? writer;
    bool hasGap;
    readonly IDisposable listening;

    /// <param name="mostBytes">Of one file. Servers run for months, and some faults come back in every frame.</param>
    public LogFile(string folder, long mostBytes = 20 << 20)
    {
        (this.folder, this.mostBytes) = (folder, mostBytes);
        listening = Log.Listen(Write);
        AppDomain.CurrentDomain.UnhandledException += TellOfEnd;
        TaskScheduler.UnobservedTaskException += TellOfTask;
        try
        {
            writer = Open();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There will be no log of this run: {e.Message}");
        }
    }

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= TellOfEnd;
        TaskScheduler.UnobservedTaskException -= TellOfTask;
        listening.Dispose();
        lock (gate) Close();
    }

    /// <summary>Writes down a fault that ends the game. The terminal hears of it when this log is closed.</summary>
    public void Follow(Action game)
    {
        try
        {
            game();
        }
        catch (Exception e)
        {
            Keep(new(LogLevel.Error, "A fault ended the game.", e));
            throw;
        }
    }

    static void TellOfEnd(object? sender, UnhandledExceptionEventArgs fault) =>
        Log.Error("A fault ended the game.", fault.ExceptionObject as Exception);

    static void TellOfTask(object? sender, UnobservedTaskExceptionEventArgs fault)
    {
        Log.Error("A task broke down whose end nobody looked at.", fault.Exception);
        fault.SetObserved();
    }

    StreamWriter Open()
    {
        Directory.CreateDirectory(folder);
        foreach (string old in Directory.GetFiles(folder, "*.log").Order(StringComparer.Ordinal).SkipLast(Kept - 1))
        {
            try { File.Delete(old); }
            catch (IOException)
            {
                // Windows deletes no log into which another game still writes.
            }
        }
        while (true)
        {
            string name = DateTime.Now.ToString("yyyy-MM-dd HH.mm.ss.fff", CultureInfo.InvariantCulture) + ".log";
            string path = Path.Combine(folder, name);
            try
            {
                // Without a buffer, in which lines that found no room would pile up.
                return new(path, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, BufferSize = 0 })
                {
                    AutoFlush = true,
                };
            }
            catch (IOException) when (File.Exists(path))
            {
                // Another game began in the same moment.
            }
        }
    }

    void Write(LogEntry entry)
    {
        Keep(entry);
        try
        {
            if (entry.Level >= LogLevel.Warning) Console.Error.WriteLine(entry);
            else if (Console.IsOutputRedirected) Console.WriteLine(entry);
        }
        catch (IOException)
        {
            // The terminal was closed, or the disk is full.
        }
    }

    void Keep(LogEntry entry)
    {
        lock (gate)
        {
            try
            {
                if (writer?.BaseStream.Position > mostBytes)
                {
                    var next = Open();
                    Close();
                    writer = next;
                }
                string gap = hasGap ? "Here lines are missing that could not be written." + Environment.NewLine : "";
                writer?.WriteLine($"{gap}{DateTime.Now:HH:mm:ss.fff} {entry}");
                hasGap = false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // A full disk must not end the game. The log goes on when there is room again.
                if (hasGap) return;
                hasGap = true;
                Log.Warning($"The log can't be written now: {e.Message}");
            }
        }
    }

    void Close()
    {
        try
        {
            writer?.Dispose();
        }
        catch (IOException)
        {
            // What could not be written stays unwritten.
        }
        writer = null;
    }
}
