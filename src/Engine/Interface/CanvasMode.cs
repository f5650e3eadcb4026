namespace Vorsk.Engine;

/// <summary>Where a canvas stands.</summary>
public enum CanvasMode
{
    /// <summary>Flat on the screen, over everything else; its world is measured in pixels from the lower left corner.</summary>
    Overlay,

    /// <summary>As an overlay, but in the view of a camera.</summary>
    Camera,

    /// <summary>In the world, at its own place and size.</summary>
    World,
}
