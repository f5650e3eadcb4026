/*
 * Checks that StableSort keeps entries with equal keys in their order, using LINQ's OrderBy, which
 * is stable, as the measure.
 */
namespace KelGameLogic.Tests;

public sealed class StableSortTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(16)]
    [InlineData(17)]
    [InlineData(1000)]
    public void EqualEntriesKeepTheirPlaces(int count)
    {
        // The remainder leaves at most 13 different keys, so the longer lists are full of ties,
        // and Place tells equal keys apart.
        List<(int Key, int Place)> items = [.. Enumerable.Range(0, count).Select(i => (i * 7919 % 13, i))];
        List<(int Key, int Place)> expected = [.. items.OrderBy(item => item.Key)];
        StableSort.Sort(items, Comparer<(int Key, int Place)>.Create((a, b) => a.Key.CompareTo(b.Key)));
        Assert.Equal(expected, items);
    }
}
