using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// A low island with a ragged shore and a cliff that narrows downwards. Its object's place is the level on which things stand.
/// </summary>
public sealed class Island : Flat
{
    const int Corners = 13;
    const float Lip = 0.22f;
    Vector2[] shore = [];

    public float Radius { get; set; } = 5;
    /// <summary>How much wider and deeper than round.</summary>
    public Vector2 Stretch { get; set; } = Vector2.One;
    public float Cliff { get; set; } = 2.6f;
    public int Seed { get; set; } = 1;
    public Color Grass { get; set; }
    public Color Edge { get; set; }
    public Color Rock { get; set; }
    /// <summary>How far below the island the sea lies; 0 if it floats.</summary>
    public float Water { get; set; }
    public Color Foam { get; set; } = Color.Parse("#D6F0E4");

    internal override bool OnGround => true;

    protected override void Created()
    {
        var random = new Scatter(Seed);
        shore = [.. Enumerable.Range(0, Corners).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Corners);
            return new Vector2(cos, -sin) * (Radius * random.Between(0.84f, 1.12f)) * Stretch;
        })];
        new SceneObject("Land", Object).Add<Scenery>(scenery =>
        {
            scenery.Shadow = false;
            scenery.Build(Shape);
        });
    }

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        if (Water <= 0) return;
        DrawFoam(batch, 1.10f, 0.02f, 0.35f);
        DrawFoam(batch, 1.03f, 0.03f, 0.9f);
    }

    void DrawFoam(FlatBatch batch, float reach, float lift, float alpha)
    {
        var middle = Transform.ToWorld(new(0, lift - Water, 0));
        for (int i = 0; i < Corners; i++)
            batch.Triangle(middle, Foamy(i, reach, lift), Foamy(i + 1, reach, lift), Foam.Faded(alpha));
    }

    Vector3 Foamy(int corner, float reach, float lift)
    {
        var at = shore[corner % Corners] * reach;
        return Transform.ToWorld(new(at.X, lift - Water, at.Y));
    }

    void Shape(MeshBuilder mesh, bool crude)
    {
        if (crude) return;
        Begin(mesh, Grass);
        for (int i = 0; i < Corners; i++) mesh.Facet(default, At(i, 0, 1), At(i + 1, 0, 1), new(0, -1, 0));
        Begin(mesh, Edge);
        Band(mesh, 0, 1, -Lip, 1);
        Begin(mesh, Rock);
        Band(mesh, -Lip, 1, -Cliff * 0.62f, 0.80f);
        Band(mesh, -Cliff * 0.62f, 0.80f, -Cliff, 0.42f);
    }

    void Band(MeshBuilder mesh, float top, float topReach, float foot, float footReach)
    {
        var middle = new Vector3(0, (top + foot) / 2, 0);
        for (int i = 0; i < Corners; i++)
        {
            mesh.Facet(At(i, top, topReach), At(i + 1, top, topReach), At(i, foot, footReach), middle);
            mesh.Facet(At(i + 1, top, topReach), At(i + 1, foot, footReach), At(i, foot, footReach), middle);
        }
    }

    Vector3 At(int corner, float height, float reach)
    {
        var at = shore[corner % Corners] * reach;
        return new(at.X, height, at.Y);
    }

    static void Begin(MeshBuilder mesh, Color color) =>
        mesh.Begin(Matrix4x4.Identity, new(new(color.R, color.G, color.B), 0), outlined: false);
}
