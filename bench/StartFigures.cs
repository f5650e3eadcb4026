using System.Diagnostics;
using System.Text.RegularExpressions;

/// <summary>How long the player waits from starting the program to its first picture, and to a battle that runs.</summary>
static class StartFigures
{
    const int Starts = 3;

    /// <summary>Holds those who start the game here, apart from the player of this machine.</summary>
    static readonly DirectoryInfo players = Directory.CreateTempSubdirectory("vorsk-");

    /// <summary>Somebody who keeps his folder from one start to the next.</summary>
    static readonly string usual = NewPlayer();

    public static IEnumerable<string> Run()
    {
        try
        {
            yield return $"start-ms: {Measure("First picture after")[0]} ms";
            yield return $"start-developer-ms: {Measure("First picture after", "--developer")[0]} ms";
            yield return $"start-gallery-ms: {Measure("First picture after", "--gallery")[0]} ms";
            string route = Path.Combine(players.FullName, "route.txt"), other = NewPlayer();
            File.WriteAllLines(route, ["Title/Start", "BottomBar/Home"]);
            string[] toHome = ["--skip-lessons", "--route", route];
            yield return $"start-home-first-ms: {Start("BottomBar/Home can be pressed after", toHome, other)[0]} ms";
            yield return $"start-title-ms: {Measure("Title/Start can be pressed after", toHome)[0]} ms";
            yield return $"start-home-ms: {Start("BottomBar/Home can be pressed after", toHome, other)[0]} ms";
            // From the press on Start to the film that a new player sees first.
            yield return $"first-film-ms: {Start("The film begins after", ["--route", route], NewPlayer())[0]} ms";
            int[] mission = Measure("The battle runs after", "--mission", "1");
            yield return $"start-mission-ms: {mission[0]} ms";
            yield return $"load-mission-ms: {mission[1]} ms";
        }
        finally { players.Delete(recursive: true); }
    }

    static string NewPlayer() => players.CreateSubdirectory(Path.GetRandomFileName()).FullName;

    /// <summary>The median of each number that the game reports.</summary>
    static int[] Measure(string report, params string[] options)
    {
        int[][] starts = [.. Enumerable.Range(0, Starts).Select(_ => Start(report, options, usual))];
        return [.. starts[0].Select((_, i) => starts.Select(start => start[i]).Order().ElementAt(Starts / 2))];
    }

    /// <param name="player">The folder of who starts the game.</param>
    static int[] Start(string report, string[] options, string player)
    {
        string play = Path.GetFullPath("../../../../play", AppContext.BaseDirectory);
        var start = new ProcessStartInfo(play, [.. options, "--size", "1280x720"]) { RedirectStandardOutput = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["XDG_DATA_HOME"] = player;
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
            // Until then it writes into its folder.
            process.WaitForExit();
        }
    }
}
