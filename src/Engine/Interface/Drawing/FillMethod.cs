namespace Vorsk.Engine;

/// <summary>Which way an image shows itself as its <see cref="Image.FillAmount"/> grows.</summary>
public enum FillMethod
{
    Right,
    Left,
    Up,
    Down,

    /// <summary>Like the hand of a clock.</summary>
    Clockwise,
    CounterClockwise,
}
