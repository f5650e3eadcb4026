using KelGameLogic;
using SkiaSharp;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Game.Tests;

[Collection("Window")]
public sealed class ActionWatchTests(OffscreenWindow screen) : IDisposable
{
    const float FrameSeconds = 0.1f;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <param name="fighter">The second one can do this only while he is dug in.</param>
    [Theory]
    [InlineData("pebble", "headbutt")]
    [InlineData("mortar", "siegeShell")]
    public void AnActionBecomesASheetOfPictures(string fighter, string action) => screen.Run(window =>
    {
        SingleInstances.Isolate();
        using var host = new GameHost(window);
        var watch = new ActionWatch(host, GameOptions.Parse(["--watch", $"{fighter}/{action}", "--shots", folder]));
        var actions = ClientMstDataManager.Instance.TableOf(typeof(ActionData))!;
        bool isSeen = false;
        while (!window.Closing)
        {
            host.Update(FrameSeconds);
            host.Draw();
            watch.Update(FrameSeconds);
            if (ClientManager.Instance?.CurrentGameState is not { } state) continue;
            foreach (var item in state.Objects)
                isSeen |= item.Running is ActionStateInstance deed && actions.NameOf(deed.ActionId) == $"{fighter}/{action}";
        }

        Assert.True(isSeen);
        using var sheet = SKBitmap.Decode(Path.Combine(folder, $"{fighter}-{action}.png"));
        Assert.InRange(sheet.Pixels.Distinct().Count(), 100, int.MaxValue);
    });

    /// <summary>The time of the mission would be up by then, and its heroes beaten.</summary>
    [Fact]
    public void WhatAFighterCanDoIsShownOverAndOver() => screen.Run(window =>
    {
        SingleInstances.Isolate();
        using var host = new GameHost(window);
        var watch = new ActionWatch(host, GameOptions.Parse(["--watch", "snapper"]));
        while (ClientManager.Instance is not { ClientTag: > 0 }) Frame();
        for (float time = 0; time < 180; time += FrameSeconds) Frame();
        Assert.True(ActionStage.IsRunning);

        void Frame()
        {
            host.Update(FrameSeconds);
            watch.Update(FrameSeconds);
        }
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
