using System.Diagnostics;
using System.Globalization;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.Client;
using Vorsk.Engine;

/// <summary>How long home takes to stand, and what a frame costs while its cards turn.</summary>
static class HomeFigures
{
    /// <summary>The next card is asked for before the last one has come to rest.</summary>
    const int FramesPerTurn = 20;

    public static IEnumerable<string> Run()
    {
        SingleInstances.Set(MasterTables.Load(ContentFolder.Get(MasterTables.Folder)));
        using var meter = new FrameMeter();
        // What the first one loads stays for all others, as after the first battle.
        Open(meter.Host);
        yield return string.Create(CultureInfo.InvariantCulture, $"home-open-ms: {Open(meter.Host):0} ms");
        var wheel = meter.Host.Scene.Get<CarousellController>()!;
        var cards = new List<HomeCard>();
        wheel.Object.GetAll(cards);
        double frame = meter.Measure(count =>
        {
            if (count % FramesPerTurn == 0) wheel.OnClick(cards[count / FramesPerTurn % cards.Count]);
        }).Milliseconds;
        yield return string.Create(CultureInfo.InvariantCulture, $"carousel-frame-ms: {frame:0.00} ms");
    }

    /// <returns>Milliseconds until all of it can be seen and pressed.</returns>
    static double Open(GameHost host)
    {
        if (Core.UI.CoreUI.Instance is { } service) service.Object.SurvivesLoads = false;
        var former = MainUI.Instance;
        long start = Stopwatch.GetTimestamp();
        host.Scene.Load("gallery/Home");
        do
        {
            host.Update(1 / 60f);
            host.Draw();
        }
        while (MainUI.Instance is not { CurrentScreen: HomeUI } hub || hub == former || !host.IsComplete);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
