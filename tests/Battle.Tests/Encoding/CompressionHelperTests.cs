namespace KelGameLogic.Tests;

public sealed class CompressionHelperTests
{
    public static TheoryData<byte[]> Blocks => new(
        [],
        [7],
        [.. Enumerable.Range(0, 256).Select(i => (byte)i)],
        new byte[100_000],
        [.. Enumerable.Range(0, 30_000).Select(i => (byte)(i / 9 * i % 11))]);

    [Theory]
    [MemberData(nameof(Blocks))]
    public void BlocksComeBack(byte[] block) =>
        Assert.Equal(block, CompressionHelper.Decompress(CompressionHelper.Compress(block)));

    [Fact]
    public void ReadsTheFormat() =>
        Assert.Equal("abcabcabcabcabc!"u8, CompressionHelper.Decompress([2, .. "abc"u8, 7 << 5, 3, 2, 0, .. "!"u8]));

    [Theory]
    [InlineData(new byte[] { 5, 1, 2 })]
    [InlineData(new byte[] { 0, 1, 32 })]
    [InlineData(new byte[] { 0, 1, 32, 1 })]
    public void RefusesBrokenBlocks(byte[] block) =>
        Assert.Throws<InvalidDataException>(() => CompressionHelper.Decompress(block));
}
