using System.Net;
using AppStates;
using Core;
using Vorsk.Engine.Tests;

namespace Vorsk.Game.Tests;

/// <summary>Whatever goes wrong before home, a press on the button of a box and one on Start lead there, with the same account.</summary>
[Collection("Window")]
public sealed class TroubleTests(OffscreenWindow screen) : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <param name="path">What is asked for when it happens.</param>
    [Theory]
    [InlineData("no answer", "api/time")]
    [InlineData("no answer", "api/my-info")]
    [InlineData("refused connection", "api/my-info")]
    [InlineData("error page", "api/my-info")]
    [InlineData("error page", "env/")]
    [InlineData("half an answer", "api/get-inventory")]
    public void AnAnswerThatIsSpoiltIsAskedForAgain(string trouble, string path) => screen.Run(window =>
    {
        ulong player = Play(window, static _ => { });
        Assert.Equal(player, Play(window, game =>
        {
            // One try more than the game makes by itself.
            for (int i = 0; i < 2; i++) game.Mischief.Spoil(path, answer => Spoil(trouble, answer));
        }));
    });

    [Theory]
    [InlineData("login.savedata")]
    [InlineData("machine.key")]
    [InlineData("vortl-cached-environment.bin")]
    public void ADamagedFileCostsNobodyHisAccount(string file) => screen.Run(window =>
    {
        ulong player = Play(window, static _ => { });
        File.WriteAllText(Path.Join(folder, file), "?");
        Assert.Equal(player, Play(window, static _ => { }));
        File.Delete(Path.Join(folder, file));
        Assert.Equal(player, Play(window, static _ => { }));
    });

    [Theory]
    [InlineData("login.savedata")]
    [InlineData("machine.key")]
    public void AFolderThatCannotBeWrittenKeepsItsBoxWhichSaysSo(string file) => screen.Run(window =>
    {
        Directory.CreateDirectory(Path.Join(folder, file, "in the way"));
        using var game = new PlayedGame(window, folder);
        game.Press("Title/Start");
        for (int i = 0; i < 2; i++)
        {
            game.Until(() => game.Box is not null, "a box");
            Assert.Contains("write to the disk", game.Box);
            game.Answer(0);
        }
    });

    [Fact]
    public void AServerThatHasLostItsPlayersBeginsWithANewOne() => screen.Run(window =>
    {
        Play(window, static _ => { });
        string token = App.UserData.AccountLogin.Token;
        Directory.Delete(Path.Join(folder, "server"), recursive: true);
        Play(window, game => Assert.Null(game.Box));
        Assert.NotEqual(token, App.UserData.AccountLogin.Token);
    });

    /// <summary>Comes home, answering each box by its first button.</summary>
    /// <returns>Who the player is.</returns>
    ulong Play(Vorsk.Engine.GameWindow window, Action<PlayedGame> trouble)
    {
        using var game = new PlayedGame(window, folder);
        trouble(game);
        while (!game.IsIn<HomeAppState>())
        {
            game.Until(() => game.Box is not null || game.CanPress("Title/Start") || game.IsIn<HomeAppState>(), "home");
            if (game.Box is not null) game.Answer(0);
            else if (game.CanPress("Title/Start")) game.Press("Title/Start");
        }
        return App.UserData.AccountLogin.UserID;
    }

    static async Task<HttpResponseMessage> Spoil(string trouble, HttpResponseMessage answer)
    {
        switch (trouble)
        {
            case "no answer": await Task.Delay(TimeSpan.FromSeconds(10)); return answer;
            case "refused connection": throw new HttpRequestException(HttpRequestError.ConnectionError);
            case "error page": return new(HttpStatusCode.InternalServerError);
            default:
                byte[] whole = await answer.Content.ReadAsByteArrayAsync();
                var type = answer.Content.Headers.ContentType;
                return new(HttpStatusCode.OK) { Content = new ByteArrayContent(whole[..(whole.Length / 2)]) { Headers = { ContentType = type } } };
        }
    }
}
