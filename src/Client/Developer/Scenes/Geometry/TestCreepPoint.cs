using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A round target.</summary>
[Needs(typeof(DiagnosticPoint))]
public sealed class TestCreepPoint : Component
{
    public float Radius { get; set; } = 10;
    public Color Color { get; set; } = new(1, 0, 0);

    /// <summary>Cut to thousandths.</summary>
    public FInt FRadius => FInt.Parse(Radius);
    public FVector Pos => Transform.Position.OnField();

    public void DrawCircle(Guides guides) => guides.Disc(Transform.Position, Radius, Color);
}
