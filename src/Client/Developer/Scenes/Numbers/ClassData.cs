using System.Globalization;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A record in which others lie, to see how records are stored.</summary>
public sealed class ClassData : RoomRecord
{
    [StorageKey("data")] public SubClassData Data { get; init; } = new();
    [StorageKey("dataList")] public List<SubClassData> DataList { get; init; } = [];

    public override string ToString() => ToJson();
}

/// <summary>A member of each kind that the records of battles have.</summary>
public sealed class SubClassData : RoomRecord
{
    [StorageKey("testUint")] public uint TestUint { get; init; } = 1;
    [StorageKey("testStr")] public string TestStr { get; init; } = "test string";
    [StorageKey("testList")] public List<uint> TestList { get; init; } = [4, 123, 1235];
    [StorageKey("testFInt")] public FInt TestFInt { get; init; } = 56;
    [StorageKey("testFVecto")] public FVector TestFVecto { get; init; } = new(12, 13);

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture,
            $"[ClassData] test Uint {TestUint} test string {TestStr} fint {TestFInt.ToFloat()}");
}

/// <summary>Writes a record and reads it back: what it ends with should be what stands in it.</summary>
public sealed class TestData : Diagnostic
{
    public ClassData Data { get; } = new() { DataList = [new(), new() { TestUint = 2 }] };

    public void WriteAndRead()
    {
        string text = Data.ToJson();
        Log.Info($"string is {text}");
        Log.Info($"{RoomRecord.FromJson<ClassData>(text)!.Data.TestFVecto}");
    }
}
