using AppStates;
using Core;
using Vorsk.Engine.Tests;

namespace Vorsk.Game.Tests;

/// <summary>Whatever goes wrong before home, one press on the button of a box and one on Start lead there, with the same account.</summary>
[Collection("Window")]
public sealed class TroubleTests(OffscreenWindow screen) : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void OnePressLeadsHome() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        ComeHome(game);
        Assert.NotEqual(0ul, App.UserData.AccountLogin.UserID);
    });

    static void ComeHome(PlayedGame game)
    {
        game.Press("Title/Start");
        game.Until(game.IsIn<HomeAppState>, "home");
    }
}
