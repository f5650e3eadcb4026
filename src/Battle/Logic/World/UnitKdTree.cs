using System.Runtime.InteropServices;

namespace KelGameLogic;

/// <summary>
/// Finds the units and the walls near a point, as they were when the tree was last built. While a step moves its
/// objects, that is the end of the step before. Answers are good until the next build and can be nested.
/// </summary>
public sealed class UnitKdTree
{
    readonly SpatialTree<UnitPlace> units = new();
    readonly List<ObstacleEdge> edges = [];
    readonly ScratchBuffer<NearObject> nearObjects = new();
    readonly ScratchBuffer<ObstacleEdge> nearEdges = new();
    readonly ScratchBuffer<UnitEntity> entities = new();

    /// <summary>The step whose world the tree shows.</summary>
    public uint Tag { get; private set; }

    /// <summary>The largest <see cref="EntityState.HitRadius"/>. Searches compare centres: widen them by it.</summary>
    public FInt MaxHitRadius { get; private set; }

    /// <summary>The largest <see cref="EntityState.CollisionRadius"/>.</summary>
    public FInt MaxCollisionRadius { get; private set; }

    public void Rebuild(GameState state)
    {
        Tag = state.Tag;
        nearObjects.Clear();
        nearEdges.Clear();
        entities.Clear();
        RebuildUnits(state);
        RebuildEdges(state);
    }

    /// <summary>The units whose centres are within the range, nearest first.</summary>
    public ReadOnlySpan<NearObject> UnitsInRange(FVector position, FInt range) => UnitsInRangeSquared(position, range * range);

    public ReadOnlySpan<NearObject> UnitsInRangeSquared(FVector position, FInt sqrRange)
    {
        Span<NearObject> found = nearObjects.Take(units.Count);
        int count = units.Find(position, sqrRange, found);
        nearObjects.GiveBack(found.Length - count);
        return found[..count];
    }

    /// <summary>The walls nearer than the range, nearest first.</summary>
    public ReadOnlySpan<ObstacleEdge> ObstaclesInRange(FVector position, FInt range)
    {
        Span<NearObject> found = nearObjects.Take(edges.Count);
        int count = 0;
        FInt sqrRange = range * range;
        for (int i = 0; i < found.Length; i++)
        {
            ref readonly ObstacleEdge edge = ref CollectionsMarshal.AsSpan(edges)[i];
            if (edge.IsBeyond(position, range))
                continue;
            FInt distance = CollisionGeometry.DistanceSquaredToSegment(edge.Start, edge.End, position);
            if (distance < sqrRange)
                found[count++] = new(distance, (uint)i);
        }
        StableSort.Sort(found[..count], default(NearObject.ByDistance));
        Span<ObstacleEdge> near = nearEdges.Take(count);
        for (int i = 0; i < count; i++)
            near[i] = edges[(int)found[i].Id];
        nearObjects.GiveBack(found.Length);
        return near;
    }

    /// <summary>Room for the answer to a search that builds on this one.</summary>
    internal Span<UnitEntity> TakeEntities(int count) => entities.Take(count);

    void RebuildUnits(GameState state)
    {
        MaxHitRadius = MaxCollisionRadius = FInt.Zero;
        units.Clear();
        foreach (EntityState item in state.Objects)
        {
            if (item is not UnitState unit)
                continue;
            units.Add(new(unit));
            MaxHitRadius = FInt.Max(MaxHitRadius, unit.HitRadius);
            MaxCollisionRadius = FInt.Max(MaxCollisionRadius, unit.CollisionRadius);
        }
        units.Build();
    }

    void RebuildEdges(GameState state)
    {
        edges.Clear();
        ObstaclePoints[] obstacles = state.Mission.Level.Obstacles;
        for (int i = 0; i < obstacles.Length; i++)
        {
            if (state.Mission.IsObstacleStanding(i))
                edges.AddRange(obstacles[i].Edges);
        }
        for (int i = 0; i < state.PlacedObstacles.Count; i++)
        {
            if (state.Find(state.PlacedObstacles.Keys[i]) is { Ended: false })
                edges.AddRange(state.PlacedObstacles.Values[i].Edges);
        }
    }

    readonly struct UnitPlace(UnitState unit) : ISpatialItem
    {
        public uint Id => unit.Id;
        public FVector Position => unit.Position.End;
    }
}
