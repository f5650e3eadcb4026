using SkiaSharp;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Game.Tests;

[Collection("Window")]
public sealed class ActionWatchTests(OffscreenWindow screen) : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AnActionBecomesASheetOfPictures() => screen.Run(window =>
    {
        SingleInstances.Isolate();
        using var host = new GameHost(window);
        var watch = new ActionWatch(host, GameOptions.Parse(["--watch", "pebble/headbutt", "--shots", folder]));
        while (!window.Closing)
        {
            host.Update(0.1f);
            host.Draw();
            watch.Update(0.1f);
        }

        using var sheet = SKBitmap.Decode(Path.Combine(folder, "pebble-headbutt.png"));
        Assert.InRange(sheet.Pixels.Distinct().Count(), 100, int.MaxValue);
    });

    [Fact]
    public void AWrongNameIsAnswered() => screen.Run(window =>
    {
        SingleInstances.Isolate();
        using var host = new GameHost(window);
        string message = Assert.Throws<FormatException>(() => new ActionWatch(host,
            GameOptions.Parse(["--watch", "pebble/sing"]))).Message;
        Assert.Contains("headbutt", message);
    });
}
