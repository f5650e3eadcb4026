using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// Everything that is to be drawn, flat and in order, with its place on the screen. Reused without making garbage.
/// </summary>
sealed class DisplayList
{
    public const int NoScope = -1;
    Entry[] items = new Entry[256];
    Scope[] scopes = new Scope[32];

    public int Count { get; private set; }
    public int ScopeCount { get; private set; }
    public ref Entry this[int index] => ref items[index];
    public ref Scope ScopeAt(int index) => ref scopes[index];

    public void Clear()
    {
        // References to what is gone must not keep it alive.
        Array.Clear(items, 0, Count);
        (Count, ScopeCount) = (0, 0);
    }

    public void Add(in Entry item)
    {
        if (Count == items.Length) Array.Resize(ref items, Count * 2);
        items[Count++] = item;
    }

    public int Open(in Scope scope)
    {
        if (ScopeCount == scopes.Length) Array.Resize(ref scopes, ScopeCount * 2);
        scopes[ScopeCount] = scope;
        return ScopeCount++;
    }

    /// <summary>Notes what an item touches for everything that it lies in.</summary>
    public void Cover(int scope, SKRectI pixels)
    {
        while (scope != NoScope)
        {
            ref var group = ref scopes[scope];
            if (group.Content.Contains(pixels)) return;
            group.Content = group.Content.IsEmpty ? pixels : SKRectI.Union(group.Content, pixels);
            scope = group.Parent;
        }
    }

    /// <summary>A graphic at its place.</summary>
    public struct Entry
    {
        public Graphic Graphic;
        public SKMatrix Matrix;
        public SKSize Size;
        public float Density;
        /// <summary>Pixels that it may touch.</summary>
        public SKRectI Bounds;
        public int Scope;
        public int Revision;
        /// <summary>Stands for everything above it that changes its looks: opacity and rounded clips.</summary>
        public int Setting;
        public bool Blocks;

        public readonly bool Contains(Vector2 pixel)
        {
            if (!Bounds.Contains((int)pixel.X, (int)pixel.Y) || !Matrix.TryInvert(out var inverse)) return false;
            var point = inverse.MapPoint(pixel.X, pixel.Y);
            return SKRect.Create(Size).Contains(point);
        }

        public readonly bool LooksLike(in Entry other) => Revision == other.Revision && Setting == other.Setting
            && Bounds == other.Bounds && Size == other.Size && Matrix.Equals(other.Matrix);
    }

    /// <summary>What a mask or a group does to all items between its opening and its end.</summary>
    public struct Scope
    {
        public int Parent;
        public int Depth;
        /// <summary>Below 1, the items are drawn as one picture of this opacity.</summary>
        public float Opacity;
        public Mask? Mask;
        public SKMatrix Matrix;
        public SKSize Size;
        /// <summary>Pixels that its items may touch.</summary>
        public SKRectI Content;
    }
}
