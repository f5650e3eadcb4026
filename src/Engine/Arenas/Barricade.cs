namespace Vorsk.Engine;

/// <summary>An obstacle that stands by itself, so that it can come and go.</summary>
public sealed class Barricade : Component
{
    public Obstacle? Obstacle { get; set; }

    protected override void Created()
    {
        if (Obstacle is not { Piece: { } piece } obstacle) return;
        Add<Scenery>(scenery => scenery.Build((mesh, _) =>
        {
            foreach (var place in obstacle.Places()) piece.AddTo(mesh, place);
        }));
    }
}
