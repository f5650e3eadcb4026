using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Players.Tests;

/// <summary>
/// Whoever presses anything while the window changes its size still has a game. For runs of an hour, which show whether memory is
/// damaged, set LP_NUM_THREADS=0: with threads the software driver of Mesa 22.3 frees fences that it still signals, and may stop.
/// </summary>
[Collection("Window")]
public sealed class WildPlayerTests(OffscreenWindow screen) : IDisposable
{
    const int Deeds = 150;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(1)]
    public void TheGameGoesOnWhateverIsPressedAndPulled(int seed) => screen.Run(window =>
    {
        List<string> faults = [];
        using var listening = Log.Listen(entry => { if (entry.Exception is not null) faults.Add(entry.ToString()); });
        using var game = new PlayedGame(window, folder);
        var player = new WildPlayer(game, seed);
        player.Begin();
        for (int i = 0; i < Deeds; i++) player.Act();
        Assert.Empty(faults.Distinct());
    });
}
