using System.Diagnostics;
using System.Text.RegularExpressions;

/// <summary>How long the player waits from starting the program to its first picture, and to a battle that runs.</summary>
static class StartFigures
{
    const int Starts = 3;

    /// <summary>Of somebody who has played before, apart from the player of this machine.</summary>
    static readonly string player = Directory.CreateTempSubdirectory("vorsk").FullName;

    public static IEnumerable<string> Run()
    {
        yield return $"start-ms: {Measure("First picture after")[0]} ms";
        yield return $"start-developer-ms: {Measure("First picture after", "--developer")[0]} ms";
        yield return $"start-gallery-ms: {Measure("First picture after", "--gallery")[0]} ms";
        string route = Path.GetTempFileName();
        File.WriteAllLines(route, ["Title/Start", "BottomBar/Home"]);
        string data = Directory.CreateTempSubdirectory("vorsk").FullName;
        string[] toHome = ["--skip-lessons", "--route", route];
        yield return $"start-home-first-ms: {Start("BottomBar/Home can be pressed after", toHome, data)[0]} ms";
        yield return $"start-title-ms: {Measure("Title/Start can be pressed after", toHome)[0]} ms";
        yield return $"start-home-ms: {Start("BottomBar/Home can be pressed after", toHome, data)[0]} ms";
        yield return $"first-film-ms: {FirstFilm(route)} ms";
        File.Delete(route);
        Directory.Delete(data, recursive: true);
        int[] mission = Measure("The battle runs after", "--mission", "1");
        yield return $"start-mission-ms: {mission[0]} ms";
        yield return $"load-mission-ms: {mission[1]} ms";
        Directory.Delete(player, recursive: true);
    }

    /// <summary>From the press on Start to the film that a new player sees first.</summary>
    static int FirstFilm(string route)
    {
        string data = Directory.CreateTempSubdirectory("vorsk").FullName;
        try { return Start("The film begins after", ["--route", route], data)[0]; }
        finally { Directory.Delete(data, recursive: true); }
    }

    /// <summary>The median of each number that the game reports.</summary>
    static int[] Measure(string report, params string[] options)
    {
        int[][] starts = [.. Enumerable.Range(0, Starts).Select(_ => Start(report, options, player))];
        return [.. starts[0].Select((_, i) => starts.Select(start => start[i]).Order().ElementAt(Starts / 2))];
    }

    /// <param name="data">Where the game keeps what it writes.</param>
    static int[] Start(string report, string[] options, string data)
    {
        string play = Path.GetFullPath("../../../../play", AppContext.BaseDirectory);
        var start = new ProcessStartInfo(play, [.. options, "--size", "1280x720"]) { RedirectStandardOutput = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["XDG_DATA_HOME"] = data;
        using var process = Process.Start(start)!;
        try
        {
            while (process.StandardOutput.ReadLine() is { } line)
                if (line.Contains(report))
                    return [.. Regex.Matches(line[line.IndexOf(report)..], @"\d+").Select(number => int.Parse(number.Value))];
            throw new InvalidOperationException("The game ended before it could tell.");
        }
        finally
        {
            process.Kill();
        }
    }
}
