namespace KelGameLogic;

/// <summary>
/// A way across the ground, from where it was asked for to where it leads. It never changes, so a unit's later steps share it.
/// </summary>
[Shared]
public sealed class MapPath(MapPoint[] points, GraphBlockers? blockers = null)
{
    readonly ulong version = blockers?.Version ?? 0;

    public int Count => points.Length;
    public MapPoint this[int index] => points[index];

    /// <summary>Other nodes of the graph are closed now: look for a new path.</summary>
    public bool Stale => blockers != null && blockers.Version != version;

    public static bool IsNullOrEmpty(MapPath? path) => path == null || path.Count == 0;

    public string ToText() => string.Join(" -> ", points.Select(point => point.ToText()));
}
