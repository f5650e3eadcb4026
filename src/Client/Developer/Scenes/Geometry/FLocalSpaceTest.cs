using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Carries a target into the space of a direction and back. The last red line is parallel to the direction.</summary>
public sealed class FLocalSpaceTest : Diagnostic
{
    public SceneObject DirectionPoint { get; set; } = null!;
    public SceneObject TargetPoint { get; set; } = null!;
    public float Length { get; set; }
    public float Width { get; set; }

    /// <summary>As far along the direction as the length says, and as far aside as the target.</summary>
    FVector Back
    {
        get
        {
            FVector target = TargetPoint.Transform.Position.OnField(),
                direction = DirectionPoint.Transform.Position.OnField().Normalized;
            FInt cosine = FVector.Dot(direction, FVector.Right);
            bool counterClockwise = FVector.Cross(direction, FVector.Right) >= 0;
            FInt aside = FVector.RotateByCosine(target, cosine, counterClockwise).y;
            return FVector.RotateByCosine(new(FInt.Parse(Length), aside), cosine, !counterClockwise);
        }
    }

    protected internal override void Draw(Guides guides)
    {
        Vector3 target = TargetPoint.Transform.Position, way = DirectionPoint.Transform.Position;
        way = way == default ? default : Vector3.Normalize(way);
        Vector3 end = way * Length, aside = new Vector3(way.Y, -way.X, 0) * Width;
        guides.Line(default, end, GuideColors.Red);
        guides.Loop([aside, -aside, end - aside, end + aside], GuideColors.Green);
        guides.Line(default, target, GuideColors.Blue);
        guides.Line(default, Back.OnGround(), GuideColors.Yellow);
        guides.Line(Back.OnGround(), target, GuideColors.Red);
    }
}
