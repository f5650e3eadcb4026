using System.Globalization;
using System.Runtime.CompilerServices;
using Vorsk.Engine;

namespace Vorsk.Game.Tests;

public sealed class LogFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void TheLastRunsAreKept()
    {
        for (int i = 0; i < 7; i++) File.WriteAllText(Path.Combine(folder, $"200{i}.log"), "old");
        using (new LogFile(folder)) Log.Info("The lamp is lit.");
        string[] files = [.. Directory.GetFiles(folder).Order()];
        Assert.Equal((5, "2003.log"), (files.Length, Path.GetFileName(files[0])));
        Assert.Contains("The lamp is lit.", File.ReadAllText(files[^1]));
    }

    [Fact]
    public void GamesThatBeginTogetherHaveLogsOfTheirOwn()
    {
        using LogFile first = new(folder), second = new(folder);
        Assert.Equal(2, Directory.GetFiles(folder).Length);
    }

    [Fact]
    public void ALongRunDoesNotFillTheDisk()
    {
        using (new LogFile(folder, mostBytes: 1000))
            for (int i = 0; i < 100; i++) Log.Info($"Night {i} at the lamp.");
        string[] files = [.. Directory.GetFiles(folder).Order()];
        Assert.All(files, static file => Assert.InRange(new FileInfo(file).Length, 0, 1100));
        Assert.Contains("Night 99", File.ReadAllText(files[^1]));
    }

    /// <summary>As after a disk was full.</summary>
    [Fact]
    public void ALogGoesOnOnceItCanBeWrittenAgain()
    {
        // It moves no folder in which a file is open.
        if (OperatingSystem.IsWindows()) return;
        string aside = folder + "-aside";
        using (new LogFile(folder, mostBytes: 0))
        {
            Log.Info("The lamp is lit.");
            Directory.Move(folder, aside);
            File.WriteAllText(folder, "");
            for (int i = 0; i < 3; i++) Log.Info("Nobody sees the lamp.");
            File.Delete(folder);
            Directory.Move(aside, folder);
            Log.Info("The lamp is lit again.");
        }
        string last = File.ReadAllText(Directory.GetFiles(folder).Max()!);
        Assert.Contains("missing", last);
        Assert.Contains("The lamp is lit again.", last);
    }

    [Fact]
    public void AFaultThatNobodyWaitsForIsTold()
    {
        using (new LogFile(folder))
        {
            Lose();
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.Contains("The lamp fell.", File.ReadAllText(Directory.GetFiles(folder).Single()));

        // Only what no method holds any more can be collected.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Lose() =>
            Task.Run(static () => throw new InvalidOperationException("The lamp fell.")).ContinueWith(static _ => { }).Wait();
    }

    /// <summary>The player sees one line of it, or nothing.</summary>
    [Fact]
    public void AFaultThatEndsTheGameIsKeptWithItsPlace()
    {
        using (var log = new LogFile(folder))
            Assert.Throws<FormatException>(() => log.Follow(static () => int.Parse("lamp", CultureInfo.InvariantCulture)));
        Assert.Contains(nameof(AFaultThatEndsTheGameIsKeptWithItsPlace), File.ReadAllText(Directory.GetFiles(folder).Single()));
    }

    [Fact]
    public void TheGameGoesOnWhereNoLogCanBeWritten()
    {
        string file = Path.Combine(folder, "file");
        File.WriteAllText(file, "");
        using var log = new LogFile(Path.Combine(file, "logs"));
        Log.Info("Nobody hears this.");
    }

    [Fact]
    public void TheGameGoesOnWhereNobodyCanReadWhatItTells()
    {
        using var log = new LogFile(folder);
        var terminal = Console.Error;
        Console.SetError(new ClosedTerminal());
        try { Log.Warning("Nobody reads this."); }
        finally { Console.SetError(terminal); }
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(object? value) => throw new IOException();
    }
}
