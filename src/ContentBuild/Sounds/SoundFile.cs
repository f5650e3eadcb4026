using OggVorbisEncoder;

namespace Vorsk.ContentBuild.Sounds;

/// <summary>Writes stereo sound as an Ogg Vorbis file.</summary>
static class SoundFile
{
    public const int Rate = 48000;
    const float Quality = 0.4f;
    const int Chunk = 1024;

    /// <summary>The encoder takes the first samples for what came before the sound and leaves them out.</summary>
    const int Lead = 1024;

    /// <summary>It gives out sound only when it has seen what follows.</summary>
    const int Ahead = 16 * Chunk;

    /// <param name="loop">What comes before the beginning is the end, and the other way round; there must be no seam.</param>
    public static void Write(string path, float[][] sound, bool loop)
    {
        using var file = File.Create(path);
        var info = VorbisInfo.InitVariableBitRate(2, Rate, Quality);
        var stream = new OggStream(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(file, stream, force: true);
        foreach (var packet in Encode(info, sound, loop))
        {
            stream.PacketIn(packet);
            WritePages(file, stream, packet.EndOfStream);
        }
    }

    static IEnumerable<OggPacket> Encode(VorbisInfo info, float[][] sound, bool loop)
    {
        int length = sound[0].Length;
        var state = ProcessingState.Create(info);
        float[][] chunk = [new float[Chunk], new float[Chunk]];
        for (int start = -Lead; start < length + Ahead; start += Chunk)
        {
            for (int i = 0; i < Chunk; i++)
            {
                int at = loop ? (start + i + length) % length : start + i;
                for (int side = 0; side < 2; side++) chunk[side][i] = at >= 0 && at < length ? sound[side][at] : 0;
            }
            state.WriteData(chunk, Chunk, 0);
            while (state.PacketOut(out var packet))
            {
                // The position of the last packet tells where the sound ends; without it the file would be a bit too long.
                bool last = packet.GranulePosition >= length;
                yield return last ? new(packet.PacketData, true, length, packet.PacketNumber) : packet;
                if (last) yield break;
            }
        }
    }

    static void WritePages(Stream file, OggStream stream, bool force)
    {
        while (stream.PageOut(out var page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
