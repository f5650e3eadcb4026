namespace Vorsk.Client;

/// <summary>A keyboard on the screen, which covers a part of it.</summary>
/// <remarks>Spare: for code.</remarks>
public interface IScreenKeyboard
{
    /// <summary>How many pixels from the lower edge on it covers; 0 while it can't be seen.</summary>
    float CoveredHeight { get; }
}
