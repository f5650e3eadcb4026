namespace Vorsk.Engine;

public enum ShadowStyle
{
    None,
    /// <summary>An ellipse under each figure; for slow machines.</summary>
    Round,
    /// <summary>The shape of the figure laid on the ground.</summary>
    Shaped,
}
