using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Numbers of the battle as they are stored, and their square roots.</summary>
public sealed class FIntTest : Diagnostic
{
    public long Raw { get; set; }
    public float Value => FInt.FromRaw(Raw).ToFloat();

    public float FloatValue { get; set; }
    public long RawValue => FInt.FromFloat(FloatValue).RawValue;

    public long SquareRootOperandRaw { get; set; }
    public float SquareRootResult => FInt.Sqrt(FInt.FromRaw(SquareRootOperandRaw)).ToFloat();

    public float SquareRootOperand { get; set; }
    public long SquareRootRawResult => FInt.Sqrt(FInt.FromFloat(SquareRootOperand)).RawValue;
}
