namespace KelGameLogic;

/// <summary>
/// Blocks of bytes in the LZF format. A control byte below 32 announces that many literals and one more. Any other is a copy
/// of earlier bytes: its upper three bits are the length less 2, where 7 adds the next byte; its lower five bits and one more
/// byte are the distance less 1.
/// </summary>
public static class CompressionHelper
{
    const int LongestRun = 32, ShortestCopy = 3, LongestCopy = 264, FarthestCopy = 1 << 13, LongLength = 7;
    const int HashBits = 14;

    public static byte[] Compress(ReadOnlySpan<byte> input)
    {
        var output = new byte[input.Length + input.Length / LongestRun + 1];
        var lastPlaces = new int[1 << HashBits];
        int written = 0, literals = 0;
        for (int at = 0; at < input.Length;)
        {
            int source = LastPlaceOf(input[at..], at, lastPlaces);
            int length = source < 0 || at - source > FarthestCopy ? 0 : CommonLength(input, source, at);
            if (length < ShortestCopy)
            {
                at++;
                continue;
            }
            written += WriteLiterals(input[literals..at], output.AsSpan(written));
            written += WriteCopy(length, at - source, output.AsSpan(written));
            literals = at += length;
        }
        written += WriteLiterals(input[literals..], output.AsSpan(written));
        return output[..written];
    }

    /// <exception cref="InvalidDataException">The bytes are no such block.</exception>
    public static byte[] Decompress(ReadOnlySpan<byte> input)
    {
        List<byte> output = new(input.Length * 2);
        while (!input.IsEmpty)
        {
            int control = Take(ref input);
            if (control < LongestRun)
            {
                if (control >= input.Length)
                    throw new InvalidDataException("The compressed block ends within its literals");
                output.AddRange(input[..(control + 1)]);
                input = input[(control + 1)..];
                continue;
            }
            int length = control >> 5;
            if (length == LongLength)
                length += Take(ref input);
            int source = output.Count - 1 - ((control & 31) << 8 | Take(ref input));
            if (source < 0)
                throw new InvalidDataException("The compressed block copies from before its beginning");
            for (int end = source + length + 2; source < end; source++)
                output.Add(output[source]);
        }
        return [.. output];
    }

    static byte Take(ref ReadOnlySpan<byte> input)
    {
        if (input.IsEmpty)
            throw new InvalidDataException("The compressed block ends within a copy");
        byte first = input[0];
        input = input[1..];
        return first;
    }

    // Where the next three bytes may have stood before, or -1; remembers where they stand now.
    static int LastPlaceOf(ReadOnlySpan<byte> next, int at, int[] lastPlaces)
    {
        if (next.Length < ShortestCopy)
            return -1;
        uint hash = (uint)(next[0] << 16 | next[1] << 8 | next[2]) * 2654435761 >> (32 - HashBits);
        int place = lastPlaces[hash] - 1;
        lastPlaces[hash] = at + 1;
        return place;
    }

    static int CommonLength(ReadOnlySpan<byte> input, int source, int at)
    {
        int longest = Math.Min(LongestCopy, input.Length - at);
        return input.Slice(at, longest).CommonPrefixLength(input.Slice(source, longest));
    }

    static int WriteLiterals(ReadOnlySpan<byte> literals, Span<byte> output)
    {
        int written = 0;
        for (; !literals.IsEmpty; literals = literals[Math.Min(LongestRun, literals.Length)..])
        {
            ReadOnlySpan<byte> run = literals[..Math.Min(LongestRun, literals.Length)];
            output[written++] = (byte)(run.Length - 1);
            run.CopyTo(output[written..]);
            written += run.Length;
        }
        return written;
    }

    static int WriteCopy(int length, int distance, Span<byte> output)
    {
        int written = 0, high = (distance - 1) >> 8;
        output[written++] = (byte)(Math.Min(length - 2, LongLength) << 5 | high);
        if (length - 2 >= LongLength)
            output[written++] = (byte)(length - 2 - LongLength);
        output[written++] = (byte)(distance - 1);
        return written;
    }
}
