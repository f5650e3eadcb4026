namespace Vorsk.Engine;

/// <summary>What a camera draws behind everything.</summary>
public enum Backdrop
{
    /// <summary>The sky of the surroundings.</summary>
    Sky,
    /// <summary>One colour, which may be transparent.</summary>
    Color,
    /// <summary>What is already there.</summary>
    Nothing,
}
