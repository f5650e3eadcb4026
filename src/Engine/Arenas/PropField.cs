using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Many props that never move, joined into one mesh for each stretch of land: what the camera doesn't see costs nothing.</summary>
sealed class PropField(SceneObject parent)
{
    const float Stretch = 9;
    readonly List<(PropModel Prop, Matrix4x4 Place)> placed = [];

    public void Place(PropModel? prop, float x, float z, float turn, float size) =>
        Place(prop, Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, 0, z));

    public void Place(PropModel? prop, Matrix4x4 place)
    {
        if (prop is not null) placed.Add((prop, place));
    }

    public void Build()
    {
        foreach (var stretch in placed.GroupBy(static p => (MathF.Floor(p.Place.M41 / Stretch), MathF.Floor(p.Place.M43 / Stretch))))
            new SceneObject("Props", parent).Add<Scenery>(scenery =>
            {
                scenery.Shadow = false;
                scenery.Build((mesh, crude) =>
                {
                    if (crude) return;
                    foreach (var (prop, place) in stretch) prop.AddTo(mesh, place);
                });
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
