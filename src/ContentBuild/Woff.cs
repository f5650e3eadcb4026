using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;

namespace Vorsk.ContentBuild;

/// <summary>Unpacks WOFF 1: a font file whose tables are compressed one by one.</summary>
static class Woff
{
    const uint Signature = 0x774F4646;
    const int WoffHeader = 44, WoffEntry = 20, SfntHeader = 12, SfntEntry = 16;

    public static byte[] ToSfnt(ReadOnlySpan<byte> woff)
    {
        if (U32(woff, 0) != Signature) throw new InvalidDataException("Not a WOFF file.");
        int tables = U16(woff, 12);
        byte[] sfnt = new byte[U32(woff, 16)];
        WriteHeader(sfnt, U32(woff, 4), tables);
        int at = SfntHeader + SfntEntry * tables;
        for (int i = 0; i < tables; i++)
        {
            var entry = woff[(WoffHeader + WoffEntry * i)..];
            uint tag = U32(entry, 0), checksum = U32(entry, 16);
            int offset = (int)U32(entry, 4), packed = (int)U32(entry, 8), length = (int)U32(entry, 12);
            Unpack(woff.Slice(offset, packed), sfnt.AsSpan(at, length));

            var target = sfnt.AsSpan(SfntHeader + SfntEntry * i);
            BinaryPrimitives.WriteUInt32BigEndian(target, tag);
            BinaryPrimitives.WriteUInt32BigEndian(target[4..], checksum);
            BinaryPrimitives.WriteUInt32BigEndian(target[8..], (uint)at);
            BinaryPrimitives.WriteUInt32BigEndian(target[12..], (uint)length);
            at = (at + length + 3) & ~3;
        }
        return sfnt;
    }

    static void Unpack(ReadOnlySpan<byte> packed, Span<byte> table)
    {
        if (packed.Length == table.Length)
        {
            packed.CopyTo(table);
            return;
        }
        using var stream = new ZLibStream(new MemoryStream(packed.ToArray()), CompressionMode.Decompress);
        stream.ReadExactly(table);
    }

    /// <summary>The header repeats the number of tables in forms that ease a binary search.</summary>
    static void WriteHeader(Span<byte> sfnt, uint flavour, int tables)
    {
        int log = BitOperations.Log2((uint)tables), range = SfntEntry << log;
        BinaryPrimitives.WriteUInt32BigEndian(sfnt, flavour);
        BinaryPrimitives.WriteUInt16BigEndian(sfnt[4..], (ushort)tables);
        BinaryPrimitives.WriteUInt16BigEndian(sfnt[6..], (ushort)range);
        BinaryPrimitives.WriteUInt16BigEndian(sfnt[8..], (ushort)log);
        BinaryPrimitives.WriteUInt16BigEndian(sfnt[10..], (ushort)(SfntEntry * tables - range));
    }

    static uint U32(ReadOnlySpan<byte> data, int at) => BinaryPrimitives.ReadUInt32BigEndian(data[at..]);

    static ushort U16(ReadOnlySpan<byte> data, int at) => BinaryPrimitives.ReadUInt16BigEndian(data[at..]);
}
