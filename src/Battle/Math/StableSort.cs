using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace KelGameLogic;

/// <summary>Sorts so that equal entries keep their places, as every peer must find the same order.</summary>
public static class StableSort
{
    const int ShortLength = 16;

    public static void Sort<T, TComparer>(List<T> items, TComparer comparer) where TComparer : IComparer<T> =>
        Sort(CollectionsMarshal.AsSpan(items), comparer);

    /// <summary>A comparer that is a struct makes this fastest.</summary>
    public static void Sort<T, TComparer>(Span<T> items, TComparer comparer) where TComparer : IComparer<T>
    {
        if (items.Length <= ShortLength)
        {
            Insert(items, comparer);
            return;
        }
        T[] buffer = ArrayPool<T>.Shared.Rent(items.Length / 2);
        Sort(items, buffer, comparer);
        ArrayPool<T>.Shared.Return(buffer, RuntimeHelpers.IsReferenceOrContainsReferences<T>());
    }

    static void Sort<T, TComparer>(Span<T> items, Span<T> buffer, TComparer comparer) where TComparer : IComparer<T>
    {
        if (items.Length <= ShortLength)
        {
            Insert(items, comparer);
            return;
        }
        int half = items.Length / 2;
        Sort(items[..half], buffer, comparer);
        Sort(items[half..], buffer, comparer);
        Merge(items, half, buffer[..half], comparer);
    }

    static void Merge<T, TComparer>(Span<T> items, int half, Span<T> left, TComparer comparer) where TComparer : IComparer<T>
    {
        items[..half].CopyTo(left);
        for (int l = 0, r = half, to = 0; l < left.Length; to++)
            items[to] = r == items.Length || comparer.Compare(left[l], items[r]) <= 0 ? left[l++] : items[r++];
    }

    static void Insert<T, TComparer>(Span<T> items, TComparer comparer) where TComparer : IComparer<T>
    {
        for (int i = 1; i < items.Length; i++)
        {
            T item = items[i];
            int to = i;
            for (; to > 0 && comparer.Compare(items[to - 1], item) > 0; to--)
                items[to] = items[to - 1];
            items[to] = item;
        }
    }
}
