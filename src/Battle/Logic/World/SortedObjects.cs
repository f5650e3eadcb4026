namespace KelGameLogic;

/// <summary>Objects by ascending id. The ids lie apart, so that a look-up touches no object but the one it finds.</summary>
sealed class SortedObjects
{
    EntityState[] items = new EntityState[128];
    uint[] ids = new uint[128];
    int count;

    public ReadOnlySpan<EntityState> Span => items.AsSpan(0, count);

    public EntityState? Find(uint id)
    {
        int index = ids.AsSpan(0, count).BinarySearch(id);
        return index < 0 ? null : items[index];
    }

    /// <summary>Adds an object whose id is above all others.</summary>
    public void Append(EntityState item) => InsertAt(count, item);

    /// <returns>False, and nothing changes, when the id is taken.</returns>
    public bool Add(EntityState item)
    {
        int index = ids.AsSpan(0, count).BinarySearch(item.Id);
        if (index >= 0) return false;
        InsertAt(~index, item);
        return true;
    }

    public void Remove(EntityState item)
    {
        int index = ids.AsSpan(0, count).BinarySearch(item.Id);
        if (index < 0 || items[index] != item) return;
        count--;
        Array.Copy(items, index + 1, items, index, count - index);
        Array.Copy(ids, index + 1, ids, index, count - index);
    }

    public void Clear() => count = 0;

    void InsertAt(int index, EntityState item)
    {
        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
            Array.Resize(ref ids, count * 2);
        }
        Array.Copy(items, index, items, index + 1, count - index);
        Array.Copy(ids, index, ids, index + 1, count - index);
        items[index] = item;
        ids[index] = item.Id;
        count++;
    }
}
