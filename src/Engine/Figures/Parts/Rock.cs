using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A ball of flat facets whose corners are pushed in and out.</summary>
[Authored("Rock")]
public sealed class RockPart : Part
{
    const string Faces = "0b5 051 017 07a 0ab 159 5b4 ba2 a76 718 394 342 326 368 389 495 24b 62a 867 981";
    static readonly Vector3[] Corners = TwentyFaces();

    /// <summary>One radius, or one for each axis.</summary>
    public Vector3 Radius { get; set; }
    public int Seed { get; set; } = 1;

    internal override void Shape(MeshBuilder mesh, bool mirrored)
    {
        var random = new Scatter(Seed);
        var dents = new Dictionary<Vector3, Vector3>();
        Vector3 Dent(Vector3 corner)
        {
            corner = Vector3.Normalize(corner);
            var key = Vector3.Round(corner * 100);
            if (!dents.TryGetValue(key, out var dented))
                dents[key] = dented = corner * random.Between(0.82f, 1.12f) * Radius;
            return dented;
        }
        foreach (string face in Faces.Split(' '))
        {
            Vector3 a = Corner(face[0]), b = Corner(face[1]), c = Corner(face[2]);
            Vector3 ab = a + b, bc = b + c, ca = c + a;
            mesh.Facet(Dent(a), Dent(ab), Dent(ca), default);
            mesh.Facet(Dent(ab), Dent(b), Dent(bc), default);
            mesh.Facet(Dent(ca), Dent(bc), Dent(c), default);
            mesh.Facet(Dent(ab), Dent(bc), Dent(ca), default);
        }
    }

    static Vector3 Corner(char digit) => Corners[char.IsDigit(digit) ? digit - '0' : digit - 'a' + 10];

    static Vector3[] TwentyFaces()
    {
        const float golden = 1.618034f;
        return
        [
            new(-1, golden, 0), new(1, golden, 0), new(-1, -golden, 0), new(1, -golden, 0),
            new(0, -1, golden), new(0, 1, golden), new(0, -1, -golden), new(0, 1, -golden),
            new(golden, 0, -1), new(golden, 0, 1), new(-golden, 0, -1), new(-golden, 0, 1),
        ];
    }
}
