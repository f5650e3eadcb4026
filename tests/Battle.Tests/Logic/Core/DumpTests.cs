namespace KelGameLogic.Tests;

sealed partial class Dumped : StateItem
{
    [Dump("b")] public FInt Number = FInt.Half;
    [Dump("C")] public FVector Position = new(1, -2);
    [Dump] public readonly StepList<uint> ids = [3, 4];
    [Dump("a")] public TrackedValue<uint> Tracked = new() { Start = 1, End = 2 };
    [Dump("kind")] public DayOfWeek Kind = DayOfWeek.Friday;
    [Dump("missing")] public CarriedPart? Missing;
    [Dump("Part")] public DumpedPart Part = new();
    [Dump("pair")] public DumpedPair Pair = new(1, 2);
    [Dump("IsSet")] bool IsSet => Number > 0;
    public int Hidden = 5;

    partial void OnDumped(DumpWriter writer) => writer.Write("Kind", "\"later\"");
}

sealed partial class DumpedPart : StateItem;

readonly partial record struct DumpedPair([property: Dump("z")] int First, [property: Dump("y")] int Second);

public sealed class DumpTests
{
    [Fact]
    public void KeysAreSortedWithoutRegardToCase() => Assert.Equal(
        """{"a":2,"b":2048,"C":{"x":4096,"y":-8192},"ids":[3,4],"IsSet":true"""
            + ""","Kind":"\u0022later\u0022","pair":{"y":2,"z":1},"Part":{"type":"DumpedPart"},"type":"Dumped"}""",
        DumpWriter.ToJson(new Dumped()));
}
