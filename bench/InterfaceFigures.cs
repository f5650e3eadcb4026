using System.Globalization;
using Vorsk.Engine;

/// <summary>What a busy page of the interface costs: some parts change every frame, or its whole list scrolls.</summary>
static class InterfaceFigures
{
    public static IEnumerable<string> Run()
    {
        using var meter = new FrameMeter();
        var scene = meter.Host.Scene;
        var gallery = scene.Templates.Create("gallery/Widgets");
        var list = gallery.GetInChildren<ScrollView>()!;
        var counter = scene.Find("Gold/Text")!.Get<Label>()!;
        var bar = scene.Find("Shards")!.Get<Slider>()!;

        yield return Line("frame-page-ms", frame =>
        {
            counter.Text = frame.ToString(CultureInfo.InvariantCulture);
            bar.Value = frame % 100 / 100f;
        });
        var heroes = scene.Find("Heroes")!;
        for (int i = 0; i < 8; i++) heroes.Clone(heroes.Parent);
        yield return Line("frame-scroll-ms", frame => list.NormalizedPosition = new(0, 0.5f + 0.5f * MathF.Sin(frame / 40f)));
        yield return $"page-bytes: {meter.Measure(_ => { }).Bytes} B";

        string Line(string name, Action<int> change) =>
            string.Create(CultureInfo.InvariantCulture, $"{name}: {meter.Measure(change).Milliseconds:0.00} ms");
    }
}
