namespace Vorsk.Engine;

/// <summary>How the window opens; all of it can change later.</summary>
public sealed record WindowSettings
{
    /// <summary>A player who pulls it smaller would hardly find it again.</summary>
    public const int LeastSide = 100;

    public string Title { get; init; } = "Vorsk";

    /// <summary>Size in window points, not in pixels.</summary>
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    public bool FullScreen { get; init; }

    /// <summary>Fills the screen but for its bars, and keeps the size for when it no longer does.</summary>
    public bool Maximised { get; init; }

    /// <summary>Draws into memory, without any display.</summary>
    public bool Offscreen { get; init; }
}
