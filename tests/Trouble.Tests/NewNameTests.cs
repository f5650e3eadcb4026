using Core;
using Core.UI;
using endpoint;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Trouble.Tests;

/// <summary>Somebody changes his name in the settings, on a real server.</summary>
[Collection("Window")]
public sealed class NewNameTests(OffscreenWindow screen) : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ItIsPaidOnceAlthoughItsAnswerWasLost() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        game.ComeHome();
        game.Ask(new DebugAddDiamond());
        Assert.Contains("new name", Rename(game, "Kim"));
        long diamonds = App.Player.Gem;
        // Only the first name is free.
        game.Mischief.Spoil("api/change-name", "refused connection");
        Assert.Contains("new name", Rename(game, "Lou"));
        Assert.Equal(3, game.Mischief.Asked.Count(path => path.EndsWith("change-name")));
        Assert.Equal((100, "Lou"), (diamonds - App.Player.Gem, App.UserData.AccountLogin.DisplayName));
    });

    [Fact]
    public void OneThatAnotherPlayerHasIsRefused() => screen.Run(window =>
    {
        using (var game = new PlayedGame(window, folder))
        {
            game.ComeHome();
            Rename(game, "Kim");
        }
        // Whoever has neither is somebody else.
        foreach (string file in new[] { "login.savedata", "machine.key" }) File.Delete(Path.Join(folder, file));
        using var other = new PlayedGame(window, folder);
        other.ComeHome();
        Assert.DoesNotContain("new name", Rename(other, "kim"));
        Assert.True(App.Player.NameChange);
    });

    /// <returns>What the player is told then.</returns>
    static string Rename(PlayedGame game, string name)
    {
        // Home closes what is open when it comes.
        game.Until(() => MainUI.Instance is { CurrentScreen: not null, IsNavigating: false }, "home");
        CoreUI.Show<ChangeNamePopUp>();
        game.Until(() => game.CanPress("ChangeNameInputField"), "the popup");
        ControlFinder.Find(game.Scene, "ChangeNameInputField")!.Get<TextField>()!.Text = name;
        game.Press("Change");
        game.Until(() => game.Box is not null, "an answer");
        string told = game.Box!;
        game.Answer(0);
        // Box and popup take a moment to close, and would take a new one along.
        game.Frames(40);
        return told;
    }
}
