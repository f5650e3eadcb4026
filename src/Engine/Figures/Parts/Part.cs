using System.Numerics;

namespace Vorsk.Engine;

/// <summary>One solid of a figure or a piece of scenery. Lengths are figure units: a common figure is about 1.3 high.</summary>
[Authored]
public abstract class Part
{
    public Joint On { get; set; } = Joint.Torso;
    public Color Color { get; set; }
    public Vector3 At { get; set; }
    /// <summary>Degrees about x, y and z; the turn about z comes first, the one about y last.</summary>
    public Vector3 Turn { get; set; }
    public Vector3 Stretch { get; set; } = Vector3.One;
    /// <summary>1 takes no light at all.</summary>
    public float Glow { get; set; }
    /// <summary>Whether the part has an ink outline.</summary>
    public bool Line { get; set; } = true;
    /// <summary>Puts the same part on the other side as well.</summary>
    public bool Mirror { get; set; }

    /// <param name="lines">Whether parts may have outlines at all.</param>
    /// <param name="finer">How many times more exact curves are than usual.</param>
    internal void AddTo(MeshBuilder mesh, in Matrix4x4 within, bool lines = true, float finer = 1)
    {
        Add(mesh, within, lines, finer, mirrored: false);
        if (Mirror) Add(mesh, within, lines, finer, mirrored: true);
    }

    internal void Add(MeshBuilder mesh, in Matrix4x4 within, bool lines, float finer, bool mirrored)
    {
        var turn = mirrored ? Turn with { Y = -Turn.Y, Z = -Turn.Z } : Turn;
        var at = mirrored ? At with { X = -At.X } : At;
        var place = Matrix4x4.CreateScale(Stretch)
            * Matrix4x4.CreateFromQuaternion(Angles.FromEuler(turn)) * Matrix4x4.CreateTranslation(at);
        mesh.Begin(place * within, new(new(Color.R, Color.G, Color.B), Glow), Line && lines, finer);
        Shape(mesh, mirrored);
    }

    /// <summary>Adds the solid around its own middle. Only one that leans to a side looks different when mirrored.</summary>
    internal abstract void Shape(MeshBuilder mesh, bool mirrored);
}
