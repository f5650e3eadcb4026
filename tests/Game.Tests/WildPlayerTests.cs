using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Game.Tests;

/// <summary>Whoever presses anything while the window changes its size still has a game.</summary>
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
