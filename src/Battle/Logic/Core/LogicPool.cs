using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace KelGameLogic;

/// <summary>
/// The objects of a battle, by the step that made them. What a step makes is referenced by its own world and the next
/// one only, so all of it is taken back at once when the step's place is needed again; nothing is given back singly.
/// </summary>
/// <param name="worlds">How many worlds are held at the same time.</param>
/// <param name="recycling">Off, every object is a new one. The results must not differ.</param>
public sealed class LogicPool(int worlds, bool recycling = true)
{
    struct Shelf
    {
        public StateItem?[]? Items;
        public int Used;
    }

    static readonly Dictionary<Type, int> classIds = [];

    readonly Shelf[][] steps = new Shelf[worlds + 1][];

    public int Worlds => steps.Length - 1;

    int place;
    Shelf[] shelves = [];

    /// <summary>A new object is being made, not the next state of an old one.</summary>
    internal bool Taking { get; private set; }

    internal static int ClassIdOf(Type type)
    {
        lock (classIds)
        {
            if (!classIds.TryGetValue(type, out int id)) classIds.Add(type, id = classIds.Count);
            return id;
        }
    }

    /// <summary>Takes back what the step made that held this place before. Comes before anything of the step is made.</summary>
    public void BeginStep(uint tag)
    {
        place = (int)(tag % (uint)steps.Length);
        shelves = steps[place] ??= [];
        foreach (ref var shelf in shelves.AsSpan()) shelf.Used = 0;
    }

    /// <summary>An object equal to a new one.</summary>
    public T Take<T>() where T : StateItem, new()
    {
        Taking = true;
        var item = Copy(Pristine<T>.Item);
        Taking = false;
        return item;
    }

    /// <summary>The state of the object in the next world; also the way to get a second object like it.</summary>
    [return: NotNullIfNotNull(nameof(from))]
    public T? Copy<T>(T? from) where T : StateItem
    {
        if (from == null) return null;
        var item = recycling ? FromShelf(from) : from.New();
        item.CopyFrom(from, this);
        return Unsafe.As<T>(item);
    }

    internal void CopyItems<T>(StepList<T> from, StepList<T> to) where T : StateItem
    {
        if ((from.Count | to.Count) == 0) return;
        to.SetLength(from.Count);
        int count = 0;
        var copies = to.Span;
        foreach (var item in from)
            if (!item.Ended) copies[count++] = Copy(item);
        if (count < copies.Length) to.SetLength(count);
    }

    internal void CopyItems<TKey, TValue>(StepMap<TKey, TValue> from, StepMap<TKey, TValue> to)
        where TKey : notnull
        where TValue : StateItem
    {
        to.Clear();
        for (int i = 0; i < from.Count; i++)
            if (!from.Values[i].Ended) to.Append(from.Keys[i], Copy(from.Values[i]));
    }

    StateItem FromShelf(StateItem from)
    {
        if (from.ClassId >= shelves.Length)
        {
            Array.Resize(ref shelves, Math.Max(from.ClassId + 64, 256));
            steps[place] = shelves;
        }
        ref var shelf = ref shelves[from.ClassId];
        int index = shelf.Used++;
        if (shelf.Items == null || index == shelf.Items.Length) Array.Resize(ref shelf.Items, Math.Max(4, index * 2));
        return shelf.Items[index] ??= from.New();
    }

    static class Pristine<T> where T : new()
    {
        public static readonly T Item = new();
    }
}
