using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A flat star with five points that faces forwards.</summary>
[Authored("FlatStar")]
public sealed class FlatStarPart : Part
{
    /// <summary>From the middle to the points.</summary>
    public float Radius { get; set; }
    public float Thickness { get; set; } = 0.03f;

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        Vector3 deep = new(0, 0, Thickness), front = deep / 2;
        for (int i = 0; i < 10; i++)
        {
            Vector3 one = front + Corner(i), next = front + Corner(i + 1);
            mesh.Facet(front, one, next, default);
            mesh.Facet(one, next, one - deep, default);
            mesh.Facet(next, next - deep, one - deep, default);
        }
    }

    Vector3 Corner(int index)
    {
        var (x, y) = MathF.SinCos(MathF.PI * index / 5);
        return new Vector3(x, y, 0) * Radius * (index % 2 == 0 ? 1 : 0.46f);
    }
}
