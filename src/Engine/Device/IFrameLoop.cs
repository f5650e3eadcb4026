namespace Vorsk.Engine;

/// <summary>What a window calls once per frame.</summary>
public interface IFrameLoop
{
    /// <summary>Moves everything on by the time since the last frame. Input is already up to date.</summary>
    void Update(float seconds);

    /// <summary>Draws into the window's picture, which keeps what earlier frames drew; false when nothing changed.</summary>
    bool Draw();
}
