namespace KelGameLogic;

/// <summary>A node that the search has reached and not yet left.</summary>
/// <param name="G">The cost from the start.</param>
/// <param name="H">The estimate to the goal.</param>
readonly record struct SearchRecord(MapNode Node, FInt G, FInt H)
{
    public FInt F => G + H;

    public int CompareTo(in SearchRecord other)
    {
        int order = F.CompareTo(other.F);
        return order != 0 ? order : H.CompareTo(other.H);
    }
}

/// <summary>
/// A binary heap of the reached nodes that knows the place of each. Equal records come out in an order that follows
/// from the sifting below, and with it the path; a different heap would lead the peers of a battle along different ways.
/// </summary>
sealed class OpenList
{
    SearchRecord[] records = new SearchRecord[64];
    int[] places = [];

    public int Count { get; private set; }

    public void Reset(int nodeCount)
    {
        if (places.Length < nodeCount)
            places = new int[nodeCount];
        Array.Clear(places);
        Count = 0;
    }

    /// <summary>The index of a node's record, or -1.</summary>
    public int Find(MapNode node) => places[node.Index] - 1;

    public ref readonly SearchRecord this[int index] => ref records[index];

    public void Push(in SearchRecord record)
    {
        if (Count == records.Length)
            Array.Resize(ref records, Count * 2);
        Put(Count, record);
        SiftUp(Count++);
    }

    public SearchRecord Pop()
    {
        SearchRecord first = records[0];
        places[first.Node.Index] = 0;
        if (--Count > 0)
        {
            Put(0, records[Count]);
            SiftDown(0);
        }
        return first;
    }

    /// <summary>Gives a record new values: it is taken out, the last one fills the gap, and it is pushed again.</summary>
    public void Replace(int index, in SearchRecord record)
    {
        if (index != --Count)
        {
            Put(index, records[Count]);
            SiftDown(SiftUp(index));
        }
        Push(record);
    }

    int SiftUp(int index)
    {
        while (index > 0)
        {
            int parent = (index - 1) / 2;
            if (records[index].CompareTo(records[parent]) >= 0)
                break;
            Swap(index, parent);
            index = parent;
        }
        return index;
    }

    void SiftDown(int index)
    {
        for (int child = 2 * index + 1; child < Count; child = 2 * index + 1)
        {
            if (child + 1 < Count && records[child + 1].CompareTo(records[child]) < 0)
                child++;
            if (records[index].CompareTo(records[child]) <= 0)
                break;
            Swap(index, child);
            index = child;
        }
    }

    void Swap(int a, int b)
    {
        SearchRecord record = records[a];
        Put(a, records[b]);
        Put(b, record);
    }

    void Put(int index, in SearchRecord record)
    {
        records[index] = record;
        places[record.Node.Index] = index + 1;
    }
}
