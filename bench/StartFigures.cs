using System.Diagnostics;

/// <summary>How long the player waits from starting the program to its first picture.</summary>
static class StartFigures
{
    const int Starts = 3;

    public static IEnumerable<string> Run()
    {
        int[] times = [.. Enumerable.Range(0, Starts).Select(_ => Start()).Order()];
        yield return $"start-ms: {times[Starts / 2]} ms";
    }

    static int Start()
    {
        string play = Path.GetFullPath("../../../../play", AppContext.BaseDirectory);
        var start = new ProcessStartInfo(play, ["--gallery", "--size", "1280x720"]) { RedirectStandardOutput = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        using var process = Process.Start(start)!;
        try
        {
            while (process.StandardOutput.ReadLine() is { } line)
                if (line.Contains("First picture after")) return int.Parse(line.Split(' ')[^2]);
            throw new InvalidOperationException("The game ended before its first picture.");
        }
        finally
        {
            process.Kill();
        }
    }
}
