namespace Vorsk.Client;

/// <summary>The colours of a mark: danger is never mistaken for what one's own side does.</summary>
/// <param name="IsDanger">Several of them together are no redder than one.</param>
public readonly record struct MarkColors(Color Ground, Color Fill, Color Edge, bool IsDanger = false)
{
    public static MarkColors Danger { get; } =
        new(Color.Parse("#FF4A3C61"), Color.Parse("#FF4A3C70"), Color.Parse("#FFE3D0F2"), IsDanger: true);
    public static MarkColors Own { get; } = new(Color.Parse("#4FE0EE40"), Color.Parse("#4FE0EE57"), Color.Parse("#E9FFFFD0"));

    /// <summary>
    /// The ground lights up where a blow has landed; the less, the larger it is, so that the screen never flashes.
    /// </summary>
    public static MarkColors Blow(Color color, float reach) =>
        new(color.Faded(0.34f * Math.Min(2.5f / reach, 1)), Color.Clear, color.Faded(0.8f));
}
