using System.Diagnostics;
using System.Globalization;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.Client;
using Vorsk.Engine;

/// <summary>
/// The longest frame while pages full of pictures open for the first time, against that of two portraits; and a page with a
/// stage.
/// </summary>
static class PageFigures
{
    const int Frames = 90;

    public static IEnumerable<string> Run()
    {
        SingleInstances.Set(MasterTables.Load(ContentFolder.Get(MasterTables.Folder)));
        using var meter = new FrameMeter();
        var host = meter.Host;
        Longest(host, Frames, static () => { });
        var taking = Stopwatch.StartNew();
        foreach (string foe in new[] { "kiln", "antler" }) host.Interface.Sprites.Find($"portrait/{foe}");
        yield return Line("portraits-two-ms", taking.Elapsed.TotalMilliseconds);

        host.Scene.Load("gallery/Home");
        Rest(host);
        yield return Line("team-open-longest-ms",
            Longest(host, Frames, static () => MainUI.Instance!.ShowTab(nameof(TeamSelectionUI))));
        yield return Line("frame-stage-ms", meter.Measure(static _ => { }).Milliseconds);

        host.Scene.Load("gallery/Bag");
        Rest(host);
        yield return Line("shop-open-longest-ms", Longest(host, Frames, static () => MainUI.Instance!.ShowTab(nameof(ShopUI))));
    }

    /// <summary>Somebody looks at a page for some seconds, in which much can be made ready.</summary>
    static void Rest(GameHost host)
    {
        for (int i = 0; i < 4 * Frames; i++)
        {
            Longest(host, 1, static () => { });
            Thread.Sleep(10);
        }
    }

    static double Longest(GameHost host, int frames, Action begin)
    {
        double longest = 0;
        begin();
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            host.Update(1 / 60f);
            host.Draw();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }

    static string Line(string name, double milliseconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{name}: {milliseconds:0.0} ms");
}
