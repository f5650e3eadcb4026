namespace Vorsk.Engine;

/// <summary>Something that is drawn in a rectangle.</summary>
public abstract class Graphic : InterfaceComponent
{
    /// <summary>Everything drawn is multiplied by it.</summary>
    public virtual Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>Whether the pointer hits it; otherwise it reaches what lies behind.</summary>
    public bool Hits { get; set; } = true;

    /// <summary>Rises with every change of looks, so that the change is drawn.</summary>
    internal int Revision { get; private set; }

    /// <summary>Where it stood in the last list of what is shown.</summary>
    internal int ListIndex { get; set; } = -1;

    /// <summary>How far it draws beyond its rectangle.</summary>
    protected internal virtual float Spill => 0;

    protected internal abstract void Draw(Drawing drawing);

    /// <summary>Has the graphic drawn anew in the coming frame.</summary>
    protected void Redraw() => Revision++;

    /// <summary>Sets a field that changes the looks.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    protected override void Activated() => Rect.Graphics.Add(this);

    protected override void Deactivated() => Rect.Graphics.Remove(this);
}
