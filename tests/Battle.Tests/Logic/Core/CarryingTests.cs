namespace KelGameLogic.Tests;

public sealed class CarryingTests
{
    readonly LogicPool pool = new(worlds: 2);

    public CarryingTests() => pool.BeginStep(0);

    [Fact]
    public void TheNextWorldHoldsItsOwnCopy()
    {
        var old = Fill(pool.Take<Carried>());
        pool.BeginStep(1);
        var next = pool.Copy(old);

        Assert.Equal((9, 2, 2, 1), (next.Number, next.Tracked.Start, next.Tracked.End, next.Copies));
        Assert.Equal((0, 0), (next.ThisStepOnly, next.NumbersOfThisStep.Count));
        Assert.Equal([4, 5], next.Numbers.Span);
        Assert.Equal([1, 3], Values(next.Parts.Span));
        Assert.Equal([30], next.PartsById.Keys);
        Assert.Equal([3], Values(next.PartsById.Values));
        Assert.Same(old.Slot.Pending, next.Slot.Previous);
        Assert.Equal((8, null), (next.Slot.Current!.Value, next.Slot.Pending));

        next.Part!.Value = next.Parts[0].Value = next.Numbers[0] = next.Slot.Current.Value = 99;
        Assert.Equal((6, 1, 4, 8), (old.Part!.Value, old.Parts[0].Value, old.Numbers[0], old.Slot.Pending!.Value));
    }

    [Fact]
    public void ARecycledObjectEqualsANewOne()
    {
        var first = Fill(pool.Take<Carried>());
        for (uint tag = 1; tag <= 3; tag++) pool.BeginStep(tag);
        var again = pool.Take<Carried>();

        Assert.Same(first, again);
        Assert.Equal((7, 0, 0, 0), (again.Number, again.Tracked.End, again.Part!.Value, again.Copies));
        Assert.Equal((0, 0, 0), (again.Parts.Count, again.PartsById.Count, again.Numbers.Count));
        Assert.Null(again.Slot.Pending);
    }

    [Fact]
    public void WithoutRecyclingEveryObjectIsNew()
    {
        var pool = new LogicPool(2, recycling: false);
        pool.BeginStep(0);
        var first = pool.Take<Carried>();
        for (uint tag = 1; tag <= 3; tag++) pool.BeginStep(tag);
        Assert.NotSame(first, pool.Take<Carried>());
    }

    [Fact]
    public void CopyingAllocatesNothingOnceWarm()
    {
        var item = Fill(pool.Take<Carried>());
        uint tag = 0;
        void Step()
        {
            pool.BeginStep(++tag);
            item = pool.Copy(item);
            item.PartsById.Set(40, item.Parts[0]);
            item.Slot.Pending = pool.Take<CarriedPart>();
        }
        while (tag < 10) Step();
        Assert.Equal(0, Garbage.Of(Step));
    }

    Carried Fill(Carried item)
    {
        item.Number = 9;
        item.Tracked = new() { Start = 1, End = 2 };
        item.Part!.Value = 6;
        item.ThisStepOnly = 5;
        item.NumbersOfThisStep.Add(1);
        item.Numbers.AddRange([4, 5]);
        item.Slot.Pending = Part(8);
        item.Parts.AddRange([Part(1), Part(2, ended: true), Part(3)]);
        item.PartsById.Set(20, Part(2, ended: true));
        item.PartsById.Set(30, Part(3));
        return item;
    }

    CarriedPart Part(int value, bool ended = false)
    {
        var part = pool.Take<CarriedPart>();
        (part.Value, part.Ended) = (value, ended);
        return part;
    }

    static int[] Values(ReadOnlySpan<CarriedPart> parts) => [.. parts.ToArray().Select(p => p.Value)];
}
