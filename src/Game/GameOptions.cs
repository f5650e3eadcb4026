using System.Globalization;
using System.Net;

namespace Vorsk.Game;

/// <summary>What the command line asks for.</summary>
sealed record GameOptions
{
    /// <summary>What --help shows. <c>./play</c> shows the file by itself, so that nobody waits for a build.</summary>
    public static string Usage => new StreamReader(typeof(GameOptions).Assembly.GetManifestResourceStream("usage.txt")!).ReadToEnd();

    const int FirstVillain = 8501;

    public bool Help { get; private init; }
    public bool Gallery { get; private init; }

    /// <summary>How the names of the gallery's pages begin that are shown.</summary>
    public string GalleryPages { get; private init; } = "";

    public int? Mission { get; private init; }

    /// <summary>Somebody looks at a part of the game, or has a list play it.</summary>
    public bool IsTrial => Gallery || Watch != null || Mission != null || Route != null || Turns;

    /// <summary>Several players fight the mission.</summary>
    public bool Together { get; private init; }
    public bool Auto { get; private init; }
    public string? Watch { get; private init; }
    public bool Offline { get; private init; }

    /// <summary>Where the server alone listens; null for a game.</summary>
    public IPEndPoint? Server { get; private init; }

    /// <summary>The way to a friend's server.</summary>
    public GuestPass? Guest { get; private init; }

    public bool Developer { get; private init; }

    /// <summary>The class of the state in which the game begins; null for the usual one.</summary>
    public string? State { get; private init; }

    public bool NeedsOwnServer => !Gallery && Watch == null && (Together || Mission == null && !Offline && Guest == null);

    /// <summary>The file that says which buttons to press.</summary>
    public string? Route { get; private init; }
    public bool ExitAtEnd { get; private init; }
    public string? Shots { get; private init; }

    /// <summary>The file that takes what is heard.</summary>
    public string? Record { get; private init; }
    public (int Width, int Height)? Size { get; private init; }

    /// <summary>Begins at home, as for a player who knows the game.</summary>
    public bool SkipLessons { get; private init; }

    /// <summary>Changes the window's shape at each press of a route and in each lesson of a battle.</summary>
    public bool Turns { get; private init; }

    /// <summary>Frames for each one that is drawn, so that unattended runs take less time.</summary>
    public int FastForward { get; private init; } = 1;

    /// <summary>Sheets of actions have pictures at even distances, however long each takes.</summary>
    public int FramesPerPicture => Watch != null && Shots != null ? ActionWatch.FramesPerPicture : FastForward;

    /// <exception cref="FormatException">The message says in one sentence what is wrong.</exception>
    public static GameOptions Parse(IReadOnlyList<string> arguments)
    {
        var options = new GameOptions();
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];
            options = name switch
            {
                "--help" or "-h" => options with { Help = true },
                "--gallery" => options with { Gallery = true, GalleryPages = OptionalValue() },
                "--auto" => options with { Auto = true },
                "--together" => options with { Together = true, Mission = options.Mission ?? FirstVillain },
                "--server" => options with { Server = Address(OptionalValue()) },
                "--connect" => options with { Guest = GuestPass.Parse(Value()) },
                "--developer" => options with { Developer = true },
                "--state" => options with { State = StateOf(Value()) },
                "--offline" => options with { Offline = true },
                "--route" => options with { Route = Value() },
                "--skip-lessons" => options with { SkipLessons = true },
                "--turn" => options with { Turns = true },
                "--exit-at-end" => options with { ExitAtEnd = true },
                "--mission" => options with { Mission = Number(Value()) },
                "--watch" => options with { Watch = Value() },
                "--shots" => options with { Shots = Value() },
                "--record" => options with { Record = Value() },
                "--fast-forward" => options with { FastForward = Math.Max(1, Number(Value())) },
                "--size" => options with { Size = Lengths(Value()) },
                _ => throw new FormatException($"There is no option '{name}'; --help lists them all."),
            };

            string OptionalValue() => i + 1 < arguments.Count && !arguments[i + 1].StartsWith('-') ? arguments[++i] : "";

            string Value() => ++i < arguments.Count ? arguments[i] : throw new FormatException($"{name} wants a value after it.");
        }
        return options;
    }

    static string StateOf(string name) =>
        name == "debug" ? "AppStates.DebugAppState"
            : throw new FormatException($"The game can't begin with '{name}', only with debug.");

    static int Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number
            : throw new FormatException($"'{text}' is no number.");

    static IPEndPoint Address(string text)
    {
        if (text.Length == 0) return new(IPAddress.IPv6Any, GuestPass.UsualPort);
        // A number alone would pass for an address, too.
        if (text.All(char.IsAsciiDigit) || !IPEndPoint.TryParse(text, out var found))
            throw new FormatException(
                $"'{text}' is no address of this machine: write it like 192.168.1.5:{GuestPass.UsualPort}.");
        if (found.Port == 0) found.Port = GuestPass.UsualPort;
        return found;
    }

    static (int, int) Lengths(string text)
    {
        string[] sides = text.Split('x');
        if (sides.Length != 2 || !Side(sides[0], out int width) || !Side(sides[1], out int height))
            throw new FormatException($"'{text}' is no size: write it like 1280x720.");
        return WindowMemory.IsPossible(width) && WindowMemory.IsPossible(height) ? (width, height)
            : throw new FormatException(
                $"A window of {text} can't be opened: both sides are {WindowMemory.Least} to {WindowMemory.Most} long.");
    }

    static bool Side(string text, out int pixels) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out pixels);
}
