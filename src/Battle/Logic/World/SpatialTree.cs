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

/// <summary>The box around some items that stand side by side in the tree's list.</summary>
struct SpatialTreeNode
{
    public FVector BoundsMin, BoundsMax;
    public int FirstIndex, LastIndex;

    public readonly int ItemCount => LastIndex - FirstIndex + 1;

    /// <summary>A tree of single items has one node less than twice as many.</summary>
    public readonly int NodeCount => 2 * ItemCount - 1;

    public readonly FInt SqrDistance(FVector point) =>
        SqrGap(BoundsMin.x, BoundsMax.x, point.x) + SqrGap(BoundsMin.y, BoundsMax.y, point.y);

    static FInt SqrGap(FInt min, FInt max, FInt value) =>
        value < min ? FInt.Square(min - value) : value > max ? FInt.Square(value - max) : FInt.Zero;
}

/// <summary>
/// Items by place. Every node is followed by its first half and then by its second, down to single items, so a search
/// walks the nodes from front to back and leaps over what is too far away.
/// </summary>
sealed class SpatialTree<T> where T : struct, ISpatialItem
{
    T[] items = new T[64];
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
            nodes = new SpatialTreeNode[Count * 4];
        }
        items[Count++] = item;
    }

    public void Build()
    {
        nodeCount = 0;
        if (Count > 0)
            Build(0, Count - 1);
    }

    /// <summary>
    /// Writes the items within a range, nearest first and equal distances in tree order, and returns their number.
    /// Items may have moved since the tree was built: where they are now decides, once their old place was near enough.
    /// </summary>
    public int Find(FVector position, FInt sqrRange, Span<NearObject> found)
    {
        int count = 0;
        for (int i = 0; i < nodeCount; i++)
        {
            ref readonly SpatialTreeNode node = ref nodes[i];
            if (i > 0 && node.SqrDistance(position) >= sqrRange)
            {
                i += node.NodeCount - 1;
                continue;
            }
            if (node.ItemCount > 1)
                continue;
            ref readonly T item = ref items[node.FirstIndex];
            FInt distance = (item.Position - position).SqrLength;
            if (distance <= sqrRange)
                found[count++] = new(distance, item.Id);
        }
        StableSort.Sort(found[..count], default(NearObject.ByDistance));
        return count;
    }

    void Build(int first, int last)
    {
        ref SpatialTreeNode node = ref nodes[nodeCount++];
        node.FirstIndex = first;
        node.LastIndex = last;
        Bound(ref node);
        if (first == last)
            return;
        int middle = Split(node);
        Build(first, middle - 1);
        Build(middle, last);
    }

    void Bound(ref SpatialTreeNode node)
    {
        FVector min = items[node.FirstIndex].Position, max = min;
        for (int i = node.FirstIndex + 1; i <= node.LastIndex; i++)
        {
            FVector position = items[i].Position;
            min = new(FInt.Min(min.x, position.x), FInt.Min(min.y, position.y));
            max = new(FInt.Max(max.x, position.x), FInt.Max(max.y, position.y));
        }
        node.BoundsMin = min;
        node.BoundsMax = max;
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
                left++;
                right--;
            }
        }
        return Math.Max(left, node.FirstIndex + 1);

        bool IsBelow(int index)
        {
            FVector position = items[index].Position;
            return (alongX ? position.x : position.y) < border;
        }
    }
}
