using System.Text;
using SkiaSharp;

namespace Vorsk.Client.Tests;

/// <summary>Writes an animated WebP file, a colour for each of its pictures.</summary>
static class AnimatedPicture
{
    const int UsualSide = 16, HeaderLength = 12;

    public static void Write(string path, int milliseconds, params SKColor[] colors) =>
        Write(path, milliseconds, UsualSide, colors);

    public static void Write(string path, int milliseconds, int side, params SKColor[] colors)
    {
        var body = new MemoryStream();
        var file = new BinaryWriter(body);
        file.Write("WEBP"u8);
        const byte isAnimated = 2;
        Part(file, "VP8X", [isAnimated, 0, 0, 0, .. Small(side - 1), .. Small(side - 1)]);
        Part(file, "ANIM", new byte[6]);
        foreach (var color in colors)
            Part(file, "ANMF", [0, 0, 0, 0, 0, 0, .. Small(side - 1), .. Small(side - 1),
                .. Small(milliseconds), 0, .. Still(color, side)]);
        byte[] whole = body.ToArray();
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, [.. "RIFF"u8, .. BitConverter.GetBytes(whole.Length), .. whole]);
    }

    /// <summary>The picture alone, without the header of a file.</summary>
    static byte[] Still(SKColor color, int side)
    {
        using var picture = new SKBitmap(side, side);
        picture.Erase(color);
        using var pixels = picture.PeekPixels();
        using var data = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 100));
        return data!.ToArray()[HeaderLength..];
    }

    static void Part(BinaryWriter file, string name, byte[] content)
    {
        file.Write(Encoding.ASCII.GetBytes(name));
        file.Write(content.Length);
        file.Write(content);
        if (content.Length % 2 > 0) file.Write((byte)0);
    }

    static byte[] Small(int number) => BitConverter.GetBytes(number)[..3];
}
