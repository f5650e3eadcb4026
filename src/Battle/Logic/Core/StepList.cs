using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace KelGameLogic;

/// <summary>
/// A list inside a <see cref="StateItem"/>. It keeps its memory from step to step.
/// Walk it by index where the walk itself may add to it.
/// </summary>
public sealed class StepList<T> : IEnumerable<T>
{
    T[] items = [];

    public int Count { get; private set; }

    public Span<T> Span => MemoryMarshal.CreateSpan(ref MemoryMarshal.GetArrayDataReference(items), Count);

    public ref T this[int index] => ref Span[index];

    public Span<T>.Enumerator GetEnumerator() => Span.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => items.Take(Count).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => items.Take(Count).GetEnumerator();

    public void Add(T item)
    {
        if (Count == items.Length) Grow(Count + 1);
        items[Count++] = item;
    }

    public void AddRange(ReadOnlySpan<T> added)
    {
        int start = Count;
        SetLength(start + added.Length);
        added.CopyTo(Span[start..]);
    }

    public void RemoveAt(int index)
    {
        var tail = Span[index..];
        tail[1..].CopyTo(tail);
        SetLength(Count - 1);
    }

    public int IndexOf(T item) => Array.IndexOf(items, item, 0, Count);

    public bool Contains(T item) => IndexOf(item) >= 0;

    public void Clear() => SetLength(0);

    internal void SetLength(int length)
    {
        if (length > items.Length) Grow(length);
        if (length < Count && RuntimeHelpers.IsReferenceOrContainsReferences<T>()) Array.Clear(items, length, Count - length);
        Count = length;
    }

    internal void CopyFrom(StepList<T> from)
    {
        if ((from.Count | Count) == 0) return;
        SetLength(from.Count);
        from.Span.CopyTo(Span);
    }

    void Grow(int least) => Array.Resize(ref items, Math.Max(least, Math.Max(4, Count * 2)));
}
