using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Shows something solid that doesn't move its joints: one prop, or many of them built into one shape.</summary>
public sealed class Scenery : Component
{
    internal const float UsualTolerance = 0.012f;

    SolidShape? own, shape;
    float reach;
    Vector3 centre;

    public PropModel? Model
    {
        get;
        set
        {
            field = value;
            if (value is not null) Use(value.Shape);
        }
    }

    public bool Shadow { get; set; } = true;

    /// <summary>The height on which shadows fall, above the object's own place.</summary>
    public float Ground { get; set; }

    internal SolidShape? Shape => shape;
    internal float GroundHeight => Transform.Position.Y + Ground;
    internal Vector3 Middle => Transform.ToWorld(centre);
    internal float Radius => reach * Transform.WorldScale.X;

    /// <summary>
    /// Shapes the scenery. It is built twice, the second time crudely for the shadow; the flag tells which time it is.
    /// </summary>
    internal void Build(Action<MeshBuilder, bool> build) => Own(Make(build));

    /// <summary>Shows a shape that is of no use to anything else, and goes with this component.</summary>
    internal void Own(SolidShape made)
    {
        own?.Dispose();
        Use(own = made);
    }

    /// <param name="tolerance">How far curves may be off.</param>
    internal static SolidShape Make(Action<MeshBuilder, bool> build, float tolerance = UsualTolerance)
    {
        MeshBuilder mesh = new(tolerance), shadow = new(0.1f, crude: true);
        build(mesh, false);
        build(shadow, true);
        return new(mesh.Build(), [], shadow.Build(), []);
    }

    protected override void Activated() => Stage.Of(Scene).Scenery.Add(this);
    protected override void Deactivated() => Stage.Of(Scene).Scenery.Remove(this);
    protected override void Removed() => own?.Dispose();

    void Use(SolidShape used)
    {
        shape = used;
        Measure(used.Mesh);
    }

    void Measure(MeshData data)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var vertex in data.Vertices)
            (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        centre = (low + high) / 2;
        reach = Vector3.Distance(low, high) / 2;
    }
}
