namespace Vorsk.Engine;

/// <summary>A flat coloured thing in the world: a mark on the ground, a line, a spark.</summary>
public abstract class Flat : Component
{
    /// <summary>Higher ones are drawn over lower ones.</summary>
    public int Order { get; set; }

    /// <summary>Never covers a figure that is seen through others.</summary>
    [NotAuthored]
    public bool Behind { get; set; }

    /// <summary>Marks on the ground go under all that stands in the air.</summary>
    internal virtual bool OnGround => false;
    internal abstract void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera);

    protected override void Activated() => Stage.Of(Scene).Flats.Add(this);
    protected override void Deactivated() => Stage.Of(Scene).Flats.Remove(this);

    /// <summary>Distance in front of the camera when it was last sorted.</summary>
    internal float Depth;
    internal int Number;

    internal static int Compare(Flat a, Flat b)
    {
        if (a.OnGround != b.OnGround) return a.OnGround ? -1 : 1;
        if (a.Behind != b.Behind) return a.Behind ? -1 : 1;
        if (a.Order != b.Order) return a.Order.CompareTo(b.Order);
        if (!a.OnGround && a.Depth != b.Depth) return b.Depth.CompareTo(a.Depth);
        return a.Number.CompareTo(b.Number);
    }
}
