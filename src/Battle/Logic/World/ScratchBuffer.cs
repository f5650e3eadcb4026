namespace KelGameLogic;

/// <summary>
/// Room for answers that are read at once, so that questions can nest without garbage. An answer stays good until
/// <see cref="Clear"/>, however many follow it.
/// </summary>
sealed class ScratchBuffer<T>
{
    const int LargestLength = 1 << 16;

    T[] items = new T[256];
    int used;

    public Span<T> Take(int length)
    {
        if (items.Length - used < length)
        {
            items = new T[Math.Max(length, Math.Min(items.Length * 2, LargestLength))];
            used = 0;
        }
        used += length;
        return items.AsSpan(used - length, length);
    }

    /// <summary>Frees the end of what was taken last.</summary>
    public void GiveBack(int length) => used -= length;

    public void Clear() => used = 0;
}
