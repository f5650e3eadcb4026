using System.Collections;
using SkiaSharp;

namespace Core.UI;

/// <summary>Plays an animated picture, such as a WebP file.</summary>
public sealed class PicturePlayer : VideoPlayer
{
    const int None = -1;

    Task opening = Task.CompletedTask;
    SKCodec? codec;
    SKBitmap? canvas;

    /// <summary>Seconds at which the pictures end.</summary>
    double[] ends = [];
    int shown = None;

    public override SoundClip? Sound =>
        Path.ChangeExtension(Source, SoundEnding) is var sound && File.Exists(sound) ? new(sound) : null;
    public override float? Ratio => (float)canvas!.Width / canvas.Height;
    protected override double Length => ends[^1];

    protected override IEnumerator Load()
    {
        yield return opening = Task.Run(Open);
    }

    protected override void Show(double time)
    {
        int wanted = Array.FindIndex(ends, end => time < end);
        // The last one stays.
        if (wanted < 0) wanted = ends.Length - 1;
        if (wanted == shown && Picture.Picture is not null) return;
        if (wanted != shown) Decode(wanted);
        var former = Picture.Picture;
        Picture.Picture = SKImage.FromBitmap(canvas);
        former?.Dispose();
    }

    protected override void Removed()
    {
        Picture.Picture?.Dispose();
        Picture.Picture = null;
        _ = Free();
    }

    /// <summary>Whoever leaves early leaves a worker that still draws.</summary>
    async Task Free()
    {
        try { await opening; }
        catch (InvalidDataException) { }
        canvas?.Dispose();
        codec?.Dispose();
    }

    void Open()
    {
        codec = SKCodec.Create(Source) ?? throw new InvalidDataException($"'{Source}' is no film.");
        double end = 0;
        ends = [.. codec.FrameInfo.Select(frame => end += frame.Duration / 1000.0)];
        if (end == 0) throw new InvalidDataException($"'{Source}' doesn't move.");
        canvas = new(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Decode(0);
    }

    /// <summary>Most pictures hold only what is different from the one before.</summary>
    void Decode(int picture)
    {
        var options = shown == picture - 1 && shown != None ? new SKCodecOptions(picture, shown) : new SKCodecOptions(picture);
        if (codec!.GetPixels(canvas!.Info, canvas.GetPixels(), options) is not SKCodecResult.Success and var result)
            throw new InvalidDataException($"Picture {picture} of '{Source}' can't be read: {result}.");
        shown = picture;
    }
}
