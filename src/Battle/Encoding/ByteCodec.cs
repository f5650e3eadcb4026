using System.Buffers.Binary;

namespace KelGameLogic;

/// <summary>Whole numbers as bytes, the most significant first.</summary>
public static class ByteCodec
{
    public static byte[] IntsToBytes(ReadOnlySpan<int> values)
    {
        var bytes = new byte[values.Length * sizeof(int)];
        for (int i = 0; i < values.Length; i++)
            BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(i * sizeof(int)), values[i]);
        return bytes;
    }

    /// <exception cref="ArgumentException">The bytes end within a number.</exception>
    public static int[] BytesToInts(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length % sizeof(int) != 0)
            throw new ArgumentException($"{bytes.Length} bytes hold no whole count of numbers", nameof(bytes));
        var values = new int[bytes.Length / sizeof(int)];
        for (int i = 0; i < values.Length; i++)
            values[i] = BinaryPrimitives.ReadInt32BigEndian(bytes[(i * sizeof(int))..]);
        return values;
    }
}
