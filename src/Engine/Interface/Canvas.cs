using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// The root of a piece of interface: scales one design to the window. A canvas below another one can have an order of its own,
/// which takes it out of its place among the siblings.
/// </summary>
public sealed class Canvas : InterfaceComponent
{
    Interface? home;
    int order;

    public CanvasMode Mode { get; set; }

    /// <summary>Later canvases are drawn over earlier ones; of a canvas without an own order, that of the canvas above.</summary>
    public int Order { get => Sorted ? order : Above!.Order; set => order = value; }

    /// <summary>Whether a canvas below another one keeps its own <see cref="Order"/>.</summary>
    public bool OverridesOrder { get; set; }

    /// <summary>Distance from the camera, if it has one; decides between canvases of the same order.</summary>
    public float PlaneDistance { get; set; } = 100;

    /// <summary>Shows a canvas that stands in the world.</summary>
    public ICanvasCamera? Camera { get; set; }

    /// <summary>Which way up the design is, whatever the window's shape; follows the window if not said.</summary>
    public DesignShape Shape { get; set; }

    public bool IsRoot => Above is null;
    public Canvas Root => Above?.Root ?? this;

    /// <summary>Pixels per unit of the design.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The camera's view, if the canvas stands in the world.</summary>
    internal Matrix4x4? View => Mode == CanvasMode.World ? Camera?.ViewProjection ?? default(Matrix4x4) : null;

    internal bool Sorted => OverridesOrder || IsRoot;

    Canvas? Above => Object.Parent?.GetInParents<Canvas>();

    protected override void Created() => Fit(Interface.Screen);

    protected override void Activated()
    {
        Rect.Canvas = this;
        home = Interface;
        home.Add(this);
    }

    protected override void Deactivated()
    {
        if (Rect.Canvas == this) Rect.Canvas = null;
        home?.Remove(this);
    }

    /// <summary>Makes the canvas as large as the screen, in units of the design.</summary>
    internal void Fit(Vector2 screen)
    {
        if (!IsRoot || Mode == CanvasMode.World) return;
        var design = Shape switch
        {
            DesignShape.Upright => Interface.Upright,
            DesignShape.Lying => Interface.Lying,
            _ => screen.Y > screen.X ? Interface.Upright : Interface.Lying,
        };
        Scale = Math.Min(screen.X / design.X, screen.Y / design.Y);
        Rect.SizeDelta = screen / Scale;
        var middle = new Vector3(screen * Rect.Pivot, 0);
        var scale = new Vector3(Scale, Scale, 1);
        if (Rect.LocalPosition != middle) Rect.LocalPosition = middle;
        if (Rect.LocalScale != scale) Rect.LocalScale = scale;
    }
}
