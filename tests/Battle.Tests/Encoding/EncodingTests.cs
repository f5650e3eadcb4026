namespace KelGameLogic.Tests;

public sealed class EncodingTests
{
    [Fact]
    public void NumbersAreBytesWithTheMostSignificantFirst()
    {
        Assert.Equal([0, 0, 0, 1, 255, 255, 255, 254], ByteCodec.IntsToBytes([1, -2]));
        Assert.Equal([1, -2], ByteCodec.BytesToInts([0, 0, 0, 1, 255, 255, 255, 254]));
        Assert.Throws<ArgumentException>(() => ByteCodec.BytesToInts([0, 0, 0]));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void CellsComeBack(bool base64, bool compress)
    {
        int[] cells = [1, -1, 0, 0, 0, 0, 0, 0];
        Assert.Equal(cells, CellCodec.DecodeCells(CellCodec.EncodeCells(cells, base64, compress), base64, compress));
        Assert.Throws<InvalidDataException>(() => CellCodec.DecodeCells([0, 1, 0], base64, compress));
    }

    [Fact]
    public void GridsSplitIntoRows()
    {
        int[][] rows = GridArrayHelper.Split([1, 2, 3, 4, 5, 6], 3, 2);
        Assert.Equal([[1, 2, 3], [4, 5, 6]], rows);
        Assert.Equal([1, 2, 3, 4, 5, 6], GridArrayHelper.Flatten(rows));
        Assert.Throws<ArgumentException>(() => GridArrayHelper.Split([1, 2, 3], 2, 2));
        Assert.Throws<ArgumentException>(() => GridArrayHelper.Flatten([[1, 2], [3]]));
    }

    [Fact]
    public void JsonKeepsWholeNumbersAndRefusesWhatIsNoObject()
    {
        Dictionary<string, object?> map = JsonText.FromJson("""{"id":9007199254740993,"list":[1.5,null,{"a":true}]}""")!;
        Assert.Equal(9007199254740993, map["id"]);
        Assert.Equal("""{"id":9007199254740993,"list":[1.5,null,{"a":true}]}""", JsonText.ToJson(map));
        Assert.Null(JsonText.FromJson("[1]"));
        Assert.Null(JsonText.FromJson("{"));
    }

    [Fact]
    public void Base64KeepsAnyText() => Assert.Equal("Größe 龍", Base64Text.Decode(Base64Text.Encode("Größe 龍")));
}
