using System.Diagnostics;

/// <summary>How long the player waits from starting the program to its first picture, and to a battle that runs.</summary>
static class StartFigures
{
    const int Starts = 3;

    public static IEnumerable<string> Run()
    {
        yield return $"start-ms: {Median("First picture after", "--gallery")} ms";
        yield return $"start-mission-ms: {Median("The battle runs after", "--mission", "1")} ms";
    }

    static int Median(string report, params string[] options) =>
        Enumerable.Range(0, Starts).Select(_ => Start(report, options)).Order().ElementAt(Starts / 2);

    static int Start(string report, string[] options)
    {
        string play = Path.GetFullPath("../../../../play", AppContext.BaseDirectory);
        var start = new ProcessStartInfo(play, [.. options, "--size", "1280x720"]) { RedirectStandardOutput = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        using var process = Process.Start(start)!;
        try
        {
            while (process.StandardOutput.ReadLine() is { } line)
                if (line.Contains(report)) return int.Parse(line.Split(' ')[^2]);
            throw new InvalidOperationException("The game ended before it could tell.");
        }
        finally
        {
            process.Kill();
        }
    }
}
