using System.Globalization;

namespace Vorsk.Client.Tests;

public sealed class LogConsoleTests : IDisposable
{
    const int Threads = 4, Lines = 50_000;

    readonly PageFixture game = new();
    readonly LogMemory memory = SingleInstances.Get<LogMemory>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheNewestLinesRemainInOrderUnderFire()
    {
        var fire = Fire();
        string[] buttons = ["InfoEnabled", "IsLocked", "Clear", "InfoEnabled"];
        for (int i = 0; !fire.IsCompleted || i < buttons.Length; i++)
        {
            Open();
            game.Press(buttons[i % buttons.Length]);
            game.Escape();
            CoreUI.Instance!.HidePage(nameof(DebugLogConsoleHandler), CoreUI.Layers.Debug);
            game.Wait();
        }
        for (fire = Fire(); !fire.IsCompleted;) game.Wait();
        var kept = memory.Find(static _ => true);
        Assert.Equal(LogMemory.MaxLogCount, kept.Count);
        var written = kept.Select(static line => line.LogString.Split(' '))
            .GroupBy(static line => line[0], static line => int.Parse(line[1], CultureInfo.InvariantCulture));
        Assert.All(written, static numbers =>
            Assert.Equal(Enumerable.Range(Lines - numbers.Count(), numbers.Count()), numbers));
    }

    [Fact]
    public void LinesAreChosenByTheirKind()
    {
        memory.Take(new(LogLevel.Info, "one"));
        memory.Take(new(LogLevel.Warning, "two"));
        memory.Take(new(LogLevel.Error, "three\nfour", new InvalidOperationException()));
        Open();
        Assert.Equal("<color=#ffffffff>one</color>\n<color=#ffff00ff>two</color>\n<color=#ff0000ff>three four</color>",
            game.Text("Label"));
        foreach (string kind in new[] { "InfoEnabled", "ErrorEnabled" }) game.Press(kind);
        Assert.Equal("<color=#ffff00ff>two</color>", game.Text("Label"));
        game.Press("WarningEnabled");
        Assert.Equal(" ", game.Text("Label"));
    }

    [Fact]
    public void InTheBackgroundItLetsPressesThrough()
    {
        Open();
        game.Press("Background");
        game.Press("InfoEnabled");
        Assert.True(game.All<Toggle>("InfoEnabled")[0].IsOn);
        game.Press("Background");
        game.Press("InfoEnabled");
        Assert.False(game.All<Toggle>("InfoEnabled")[0].IsOn);
    }

    Task Fire() => Task.WhenAll(Enumerable.Range(0, Threads).Select(writer => Task.Run(() =>
    {
        for (int i = 0; i < Lines; i++) memory.Take(new(LogLevel.Info, $"{writer} {i}"));
    })));

    void Open()
    {
        PopupService.ShowDebugLogConsole();
        game.Wait();
    }
}
