using System.Text;

namespace KelGameLogic;

/// <summary>The stored form of the cells of a grid.</summary>
public static class CellCodec
{
    public static byte[] EncodeCells(ReadOnlySpan<int> cells, bool base64 = false, bool compress = true)
    {
        byte[] bytes = ByteCodec.IntsToBytes(cells);
        if (base64)
            bytes = Encoding.ASCII.GetBytes(Convert.ToBase64String(bytes));
        return compress ? CompressionHelper.Compress(bytes) : bytes;
    }

    /// <exception cref="InvalidDataException">The bytes hold no cells.</exception>
    public static int[] DecodeCells(ReadOnlySpan<byte> bytes, bool base64 = false, bool decompress = true)
    {
        if (decompress)
            bytes = CompressionHelper.Decompress(bytes);
        try
        {
            return ByteCodec.BytesToInts(base64 ? Convert.FromBase64String(Encoding.ASCII.GetString(bytes)) : bytes);
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            throw new InvalidDataException(e.Message, e);
        }
    }
}
