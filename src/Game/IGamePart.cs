namespace Vorsk.Game;

/// <summary>What the window shows, as far as it is more than the scene.</summary>
interface IGamePart
{
    /// <summary>Every frame, after the scene's.</summary>
    void Update(float seconds);

    /// <summary>Whether several frames may be played for each picture now, if that was asked for.</summary>
    bool MayHurry => true;

    /// <summary>
    /// Seconds; a longer frame counts as this long, for the scene too. So even a slow machine shows what only lasts for a moment,
    /// long enough to press it.
    /// </summary>
    float LongestFrame => float.MaxValue;
}
