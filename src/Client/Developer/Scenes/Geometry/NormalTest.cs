using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The raw numbers of the direction to this object: as it is computed, and with a length of at least 1.</summary>
public sealed class NormalTest : Diagnostic
{
    public long SqrOne => FInt.One.RawValue;
    public long PreNX => Plain.x.RawValue;
    public long PreNY => Plain.y.RawValue;
    public long NX => AtLeastUnit.x.RawValue;
    public long NY => AtLeastUnit.y.RawValue;
    public long PreND => Plain.SqrLength.RawValue;
    public long ND => AtLeastUnit.SqrLength.RawValue;

    FVector Plain => Transform.LocalPosition.OnField().Normalized;
    FVector AtLeastUnit => Transform.LocalPosition.OnField().NormalizedOutside;

    protected internal override void Draw(Guides guides)
    {
        guides.Circle(default, 1, GuideColors.Green);
        guides.Line(default, Transform.Position, GuideColors.Blue);
        guides.Line(default, Plain.OnGround(), GuideColors.Red);
    }
}
