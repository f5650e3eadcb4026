using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Many props that never move, joined into one mesh for each stretch of land: what the camera doesn't see costs nothing.
/// </summary>
sealed class PropField(SceneObject parent)
{
    const float Stretch = 9;

    /// <summary>Nobody looks at so many from near by.</summary>
    const float Tolerance = 0.035f;
    readonly List<(PropModel Prop, Matrix4x4 Place)> placed = [];

    public void Place(PropModel? prop, float x, float z, float turn, float size) =>
        Place(prop, Matrix4x4.CreateScale(size)
            * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, 0, z));

    public void Place(PropModel? prop, Matrix4x4 place)
    {
        if (prop is not null) placed.Add((prop, place));
    }

    public void Build()
    {
        var stretches = placed.GroupBy(static p => (MathF.Floor(p.Place.M41 / Stretch),
            MathF.Floor(p.Place.M43 / Stretch))).ToList();
        var shapes = new SolidShape[stretches.Count];
        Parallel.For(0, shapes.Length, i => shapes[i] = Scenery.Make((mesh, crude) =>
        {
            if (crude) return;
            foreach (var (prop, place) in stretches[i]) prop.AddTo(mesh, place);
        }, Tolerance));
        foreach (var shape in shapes)
            new SceneObject("Props", parent).Add<Scenery>(scenery =>
            {
                scenery.Shadow = false;
                scenery.Own(shape);
            });
    }

    /// <summary>All props in the crude form that is good enough for a shadow.</summary>
    public MeshData Shadow()
    {
        var mesh = new MeshBuilder(0.06f, crude: true);
        foreach (var (prop, place) in placed) prop.AddTo(mesh, place);
        return mesh.Build();
    }
}
