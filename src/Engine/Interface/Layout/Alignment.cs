namespace Vorsk.Engine;

/// <summary>Where things stand that leave room free.</summary>
public enum Alignment
{
    Start,
    Center,
    End,

    /// <summary>The room goes between them.</summary>
    Spread,
}
