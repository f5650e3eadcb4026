using SkiaSharp;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>The middle of the window every tenth of a second, row by row on one picture.</summary>
sealed class PictureSheet
{
    const float Pause = 0.1f;

    /// <summary>
    /// What a picture shows of the window's shorter side, and which part of the rest is left of it and above it.
    /// </summary>
    const float Share = 0.6f, Left = 0.6f, Above = 0.35f;

    const int Width = 400, Height = 300, Columns = 6;

    readonly List<SKImage> pictures = [];
    float untilNext;

    public void Add(GameWindow window, float seconds)
    {
        untilNext -= seconds;
        if (untilNext > 0) return;
        untilNext += Pause;
        using var whole = window.Capture();
        float height = Math.Min(whole.Width, whole.Height) * Share, width = height * Width / Height;
        var middle = SKRect.Create((whole.Width - width) * Left, (whole.Height - height) * Above, width, height);
        using var image = SKImage.FromBitmap(whole);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        surface.Canvas.DrawImage(image, middle, SKRect.Create(Width, Height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        pictures.Add(surface.Snapshot());
    }

    public void Save(string path)
    {
        using var sheet = new SKBitmap(Width * Math.Min(Columns, pictures.Count),
            Height * ((pictures.Count + Columns - 1) / Columns));
        using (var canvas = new SKCanvas(sheet))
            for (int i = 0; i < pictures.Count; i++)
                canvas.DrawImage(pictures[i], i % Columns * Width, i / Columns * Height, SKSamplingOptions.Default);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
        foreach (var picture in pictures) picture.Dispose();
    }
}
