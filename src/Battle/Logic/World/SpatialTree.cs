namespace KelGameLogic;

interface ISpatialItem
{
    uint Id { get; }
    FVector Position { get; }
}

/// <summary>An object found near a point.</summary>
public readonly record struct NearObject(FInt SqrDistance, uint Id)
{
    internal readonly struct ByDistance : IComparer<NearObject>
    {
        public int Compare(NearObject a, NearObject b) => a.SqrDistance.CompareTo(b.SqrDistance);
    }
}

/// <summary>
/// Items by place. They are sorted into halves until each stands alone, and equal distances keep that order; boxes are
/// kept only around groups, since a few items are tested faster than the boxes between them.
/// </summary>
sealed class SpatialTree<T> where T : struct, ISpatialItem
{
    const int GroupSize = 16;

    T[] items = new T[64];
    FVector[] places = new FVector[64];
    SpatialTreeNode[] nodes = new SpatialTreeNode[128];
    int nodeCount;

    public int Count { get; private set; }

    public void Clear() => Count = nodeCount = 0;

    /// <summary>Items are found after the next <see cref="Build()"/>.</summary>
    public void Add(T item)
    {
        if (Count == items.Length)
        {
            Array.Resize(ref items, Count * 2);
            Array.Resize(ref places, Count * 2);
            Array.Resize(ref nodes, Count * 4);
        }
        places[Count] = item.Position;
        items[Count++] = item;
    }

    public void Build()
    {
        nodeCount = 0;
        if (Count > 0)
            Build(0, Count - 1, isInGroup: false);
    }

    /// <summary>
    /// Writes the items within a range, nearest first and equal distances in tree order, and returns their number.
    /// Where an item stood when the tree was built has to be nearer than the range, where it stands now no farther.
    /// </summary>
    /// <param name="position">The middle of the search.</param>
    /// <param name="sqrRange">The range, squared.</param>
    /// <param name="found">Has room for all items.</param>
    public int Find(FVector position, FInt sqrRange, Span<NearObject> found)
    {
        int candidates = FindOldPlaces(position, Count == 1 ? FInt.FromRaw(long.MaxValue) : sqrRange, found);
        int count = 0;
        foreach (NearObject candidate in found[..candidates])
        {
            ref readonly T item = ref items[candidate.Id];
            FInt distance = FVector.SqrDistance(item.Position, position);
            if (distance <= sqrRange)
                found[count++] = new(distance, item.Id);
        }
        StableSort.Sort(found[..count], default(NearObject.ByDistance));
        return count;
    }

    /// <summary>Writes the numbers of the items whose places are nearer than a range.</summary>
    int FindOldPlaces(FVector position, FInt sqrRange, Span<NearObject> found)
    {
        int count = 0;
        for (int number = 0; number < nodeCount; number++)
        {
            ref readonly SpatialTreeNode node = ref nodes[number];
            if (node.SqrDistance(position) >= sqrRange)
            {
                number = node.LastInside;
                continue;
            }
            if (node.LastInside != number)
                continue;
            for (int i = node.FirstIndex; i <= node.LastIndex; i++)
            {
                // Without a branch: whether a place is near can't be foreseen.
                FInt distance = FVector.SqrDistance(places[i], position);
                found[count] = new(distance, (uint)i);
                count += distance < sqrRange ? 1 : 0;
            }
        }
        return count;
    }

    void Build(int first, int last, bool isInGroup)
    {
        SpatialTreeNode node = Bound(first, last);
        int number = nodeCount;
        bool isGroup = !isInGroup && last - first < GroupSize;
        if (!isInGroup)
            nodeCount++;
        if (first < last)
        {
            int middle = Split(node);
            Build(first, middle - 1, isInGroup || isGroup);
            Build(middle, last, isInGroup || isGroup);
        }
        if (!isInGroup)
            nodes[number] = node with { LastInside = nodeCount - 1 };
    }

    SpatialTreeNode Bound(int first, int last)
    {
        FVector min = places[first], max = min;
        foreach (ref readonly FVector place in places.AsSpan(first + 1, last - first))
        {
            min = new(FInt.Min(min.x, place.x), FInt.Min(min.y, place.y));
            max = new(FInt.Max(max.x, place.x), FInt.Max(max.y, place.y));
        }
        return new() { BoundsMin = min, BoundsMax = max, FirstIndex = first, LastIndex = last };
    }

    /// <summary>Sorts the items of a node into the two halves of its longer side; returns where the second one begins.</summary>
    int Split(in SpatialTreeNode node)
    {
        FVector size = node.BoundsMax - node.BoundsMin, sum = node.BoundsMax + node.BoundsMin;
        bool alongX = size.x > size.y;
        FInt border = (alongX ? sum.x : sum.y) / 2;
        int left = node.FirstIndex, right = node.LastIndex;
        while (left <= right)
        {
            while (left <= right && IsBelow(left))
                left++;
            while (right >= left && !IsBelow(right))
                right--;
            if (left < right)
            {
                (items[left], items[right]) = (items[right], items[left]);
                (places[left], places[right]) = (places[right], places[left]);
                left++;
                right--;
            }
        }
        return Math.Max(left, node.FirstIndex + 1);

        bool IsBelow(int index) => (alongX ? places[index].x : places[index].y) < border;
    }
}
