namespace KelGameLogic;

/// <summary>A map with few entries, in the order in which they were added, inside a <see cref="StateItem"/>.</summary>
public sealed class StepMap<TKey, TValue> where TKey : notnull
{
    readonly StepList<TKey> keys = new();
    readonly StepList<TValue> values = new();

    public int Count => keys.Count;

    public ReadOnlySpan<TKey> Keys => keys.Span;

    /// <summary>The values, in the order of <see cref="Keys"/>.</summary>
    public Span<TValue> Values => values.Span;

    public bool ContainsKey(TKey key) => keys.Contains(key);

    public bool TryGet(TKey key, out TValue value)
    {
        int index = keys.IndexOf(key);
        value = index < 0 ? default! : values[index];
        return index >= 0;
    }

    /// <summary>Adds the value, or puts it in the place of the one that has this key.</summary>
    public void Set(TKey key, TValue value)
    {
        int index = keys.IndexOf(key);
        if (index >= 0) values[index] = value;
        else Append(key, value);
    }

    public bool Remove(TKey key)
    {
        int index = keys.IndexOf(key);
        if (index < 0) return false;
        keys.RemoveAt(index);
        values.RemoveAt(index);
        return true;
    }

    public void Clear()
    {
        keys.Clear();
        values.Clear();
    }

    internal void Append(TKey key, TValue value)
    {
        keys.Add(key);
        values.Add(value);
    }

    internal void CopyFrom(StepMap<TKey, TValue> from)
    {
        keys.CopyFrom(from.keys);
        values.CopyFrom(from.values);
    }
}
