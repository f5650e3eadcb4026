using System.Diagnostics;
using System.Globalization;
using Vorsk.Engine;

/// <summary>What a busy page of the interface costs: some parts change every frame, or its whole list scrolls.</summary>
static class InterfaceFigures
{
    const int WarmUpFrames = 60, Frames = 240;

    public static IEnumerable<string> Run()
    {
        using var window = new GameWindow(new() { Title = "Vorsk", Width = 1280, Height = 720, Offscreen = true });
        using var fonts = new Fonts();
        using var scene = new Scene();
        var templates = new Templates(ContentFolder.Roots[0]);
        using var page = new Interface(templates, fonts, window.Input, new(window.Width, window.Height), window.Skia);
        var gallery = templates.Create("gallery/Widgets");
        var list = gallery.GetInChildren<ScrollView>()!;
        var counter = scene.Find("Gold/Text")!.Get<Label>()!;
        var bar = scene.Find("Shards")!.Get<Slider>()!;

        yield return Line("frame-page-ms", frame =>
        {
            counter.Text = frame.ToString(CultureInfo.InvariantCulture);
            bar.Value = frame % 100 / 100f;
        });
        yield return Line("frame-scroll-ms", frame => list.NormalizedPosition = new(0, 0.5f + 0.5f * MathF.Sin(frame / 40f)));

        string Line(string name, Action<int> change) =>
            string.Create(CultureInfo.InvariantCulture, $"{name}: {Median(change):0.00} ms");

        double Median(Action<int> change)
        {
            List<double> times = [];
            for (int frame = 0; frame < WarmUpFrames + Frames; frame++)
            {
                change(frame);
                long start = Stopwatch.GetTimestamp();
                scene.Frame(1 / 60f);
                page.Draw(window.BeginCanvas());
                window.Present();
                window.Gl.Finish();
                if (frame >= WarmUpFrames) times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            times.Sort();
            return times[times.Count / 2];
        }
    }
}
