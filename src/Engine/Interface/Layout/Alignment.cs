namespace Vorsk.Engine;

/// <summary>Where things stand that leave room free.</summary>
public enum Alignment
{
    /// <summary>They fill the room; what has a size of its own stands in the middle of it.</summary>
    Stretch,
    Start,
    Center,
    End,

    /// <summary>The room goes between them.</summary>
    Spread,
}
