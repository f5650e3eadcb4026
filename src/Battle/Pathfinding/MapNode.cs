namespace KelGameLogic;

/// <summary>The ways out of a node. North is towards smaller y; the opposite way stands four places on.</summary>
public enum MapDirection { N, NE, E, SE, S, SW, W, NW }

public readonly record struct MapNodeLink(MapDirection Direction, MapNode Target, FInt Cost);

/// <summary>A place of a graph from which its neighbours can be reached.</summary>
public sealed class MapNode(MapPoint point, int? cellValue = null)
{
    readonly List<MapNodeLink> links = new(8);

    public MapPoint Point { get; } = point;

    /// <summary>The clearance around the node as a number of 0 or less. A node without one lets everybody pass.</summary>
    public int? CellValue { get; internal set; } = cellValue;

    /// <summary>The place among the nodes of its graph.</summary>
    public int Index { get; internal set; } = -1;

    /// <summary>In the order in which they were added; the search visits them in that order.</summary>
    public IReadOnlyList<MapNodeLink> Links => links;

    internal ReadOnlySpan<MapNodeLink> LinkSpan => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(links);

    public static MapDirection Opposite(MapDirection direction) => (MapDirection)(((int)direction + 4) % 8);

    /// <summary>The first link of a direction stays.</summary>
    public void AddLink(MapDirection direction, MapNode target, FInt cost)
    {
        if (!HasLink(direction))
            links.Add(new(direction, target, cost));
    }

    public void RemoveLink(MapDirection direction)
    {
        int index = IndexOf(direction);
        if (index >= 0)
            links.RemoveAt(index);
    }

    public bool HasLink(MapDirection direction) => IndexOf(direction) >= 0;

    public FInt LinkCost(MapDirection direction)
    {
        int index = IndexOf(direction);
        return index >= 0 ? links[index].Cost : FInt.MaxValue;
    }

    int IndexOf(MapDirection direction)
    {
        for (int i = 0; i < links.Count; i++)
        {
            if (links[i].Direction == direction)
                return i;
        }
        return -1;
    }
}
