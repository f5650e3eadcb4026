using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Lights up those whom a blow in the form of a fan hits.</summary>
public sealed class FanTest : Diagnostic
{
    public List<TestCreepPoint> TargetList { get; set; } = [];

    /// <summary>The whole opening.</summary>
    public float FanSizeInDegree { get; set; }
    public float Radius { get; set; }
    public Vector3 OriginPos { get; set; }
    public Vector3 AimingPos { get; set; }

    protected internal override void Draw(Guides guides)
    {
        FVector origin = OriginPos.OnField(), direction = (AimingPos.OnField() - origin).Normalized;
        FInt radius = FInt.Parse(Radius), angle = FInt.Parse(FanSizeInDegree);
        FVector left = FVector.RotateDegrees(direction, angle / 2), right = FVector.RotateDegrees(direction, -angle / 2);
        guides.Loop([origin.OnGround(), (origin + left * radius).OnGround(), (origin + right * radius).OnGround()], Color.White);
        foreach (var target in TargetList)
        {
            guides.Circle(target.Transform.Position, target.Radius, target.Color);
            if (TargetQueries.FanTouches(origin, direction, radius, angle, target.Pos, target.FRadius)) target.DrawCircle(guides);
        }
    }
}
