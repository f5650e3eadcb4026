using System.Net;
using Core;
using endpoint;
using net.tamrel.vorsk.schema.debug;
using Tamrel.Network;
using Vorsk.Engine.Tests;
using BaseMessageResponseT = net.tamrel.vorsk.schema.BaseMessageResponseT;

namespace Vorsk.Game.Tests;

/// <summary>Whatever goes wrong before home, a press on the button of a box and one on Start lead there, with the same account.</summary>
[Collection("Window")]
public sealed class TroubleTests(OffscreenWindow screen) : IDisposable
{
    /// <summary>How many files the game fetches at once.</summary>
    const int SideBySide = 15;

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
    [InlineData("maintenance", "api/home-info")]
    [InlineData("unknown log-in", "api/home-info")]
    [InlineData("new content", "api/my-info")]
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
    [InlineData("half an answer", "META-INF/manifest.json")]
    [InlineData("nothing", "META-INF/manifest.json")]
    [InlineData("half an answer", "versions/")]
    [InlineData("half an answer", "bundles/manifest.json")]
    [InlineData("nothing", "bundles/manifest.json")]
    [InlineData("half an answer", "gdmstdata.zip")]
    [InlineData("turned byte", "gdmstdata.zip")]
    [InlineData("half an answer", "/HeroMaster.json")]
    [InlineData("turned byte", "/HeroMaster.json")]
    [InlineData("error page", "localization.th")]
    public void ADownloadThatIsSpoiltIsMadeAgainButNoOther(string trouble, string path) => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        game.Mischief.Spoil(path, answer => Spoil(trouble, answer));
        game.ComeHome();
        string[] files = [.. game.Mischief.Asked.Where(file => file.Contains("/content/") && !file.EndsWith("manifest.json") && !file.Contains("versions/"))];
        var asked = files.CountBy(static file => file).ToList();
        Assert.InRange(asked.Count, 50, 70);
        // Those that were on their way at the same time are given up with it.
        Assert.InRange(files.Length - asked.Count, 0, SideBySide);
        Assert.All(asked, file => Assert.InRange(file.Value, file.Key.Contains(path) ? 2 : 1, 2));
        Assert.True(Directory.Exists(Path.Join(folder, "bundles", "gdmstdata")));
    });

    [Fact]
    public void WhatIsPaidForIsPaidOnceAlthoughItsAnswerWasLost() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        game.ComeHome();
        new Questions().Ask(new AddDiamonds(), static _ => { });
        game.Until(() => App.Player.Gem >= AddDiamonds.Number, "diamonds");
        Ask("Kim");
        long gems = App.Player.Gem;
        // Only the first name is free.
        game.Mischief.Spoil("api/change-name", answer => Spoil("refused connection", answer));
        Ask("Lou");
        Assert.Equal(2, game.Mischief.Asked.Count(path => path.EndsWith("change-name")) - 1);
        long price = gems - App.Player.Gem;
        Ask("Ann");
        Assert.Equal((true, 2 * price), (price > 0, gems - App.Player.Gem));

        void Ask(string name)
        {
            string? given = null;
            new Questions().Ask(new ChangeName(name), answer => given = answer.Name);
            game.Until(() => given == name, name);
        }
    });

    [Theory]
    [InlineData("gdmstdata.zip")]
    [InlineData("/HeroMaster.json")]
    public void AGameThatEndsInADownloadGoesOnWithItAtTheNextStart(string file) => screen.Run(window =>
    {
        using (var game = new PlayedGame(window, folder))
        {
            game.Press("Title/Start");
            game.Until(() => game.Mischief.Asked.Exists(path => path.EndsWith(file)), file);
        }
        Play(window, static _ => { });
        Assert.DoesNotContain(Directory.EnumerateFileSystemEntries(folder, "*", SearchOption.AllDirectories), path => path.EndsWith(".new"));
    });

    [Theory]
    [InlineData("login.savedata")]
    [InlineData("machine.key")]
    [InlineData("bundles/manifest.json")]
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

    sealed class AddDiamonds() : Message<RequestDebugAddDiamondT, ResponseDebugAddDiamondT>("debug-add-diamond", new() { Quantity = Number })
    {
        public const int Number = 10_000;
    }

    /// <returns>Who the player is.</returns>
    ulong Play(Vorsk.Engine.GameWindow window, Action<PlayedGame> trouble)
    {
        using var game = new PlayedGame(window, folder);
        trouble(game);
        game.ComeHome();
        return App.UserData.AccountLogin.UserID;
    }

    internal static async Task<HttpResponseMessage> Spoil(string trouble, HttpResponseMessage answer)
    {
        switch (trouble)
        {
            case "no answer": await Task.Delay(TimeSpan.FromSeconds(10)); return answer;
            case "refused connection": throw new HttpRequestException(HttpRequestError.ConnectionError);
            case "error page": return new(HttpStatusCode.InternalServerError);
        }
        if (trouble is "maintenance" or "unknown log-in" or "new content") return await Reword(trouble, answer);
        byte[] whole = await answer.Content.ReadAsByteArrayAsync();
        var type = answer.Content.Headers.ContentType;
        byte[] spoilt = trouble == "nothing" ? [] : trouble == "half an answer" ? whole[..(whole.Length / 2)] : [.. whole];
        if (trouble == "turned byte") spoilt[whole.Length / 2] ^= 1;
        return new(HttpStatusCode.OK) { Content = new ByteArrayContent(spoilt) { Headers = { ContentType = type } } };
    }

    /// <summary>The server says something else.</summary>
    static async Task<HttpResponseMessage> Reword(string trouble, HttpResponseMessage answer)
    {
        var said = PlainTable.Read<BaseMessageResponseT>(await answer.Content.ReadAsByteArrayAsync(), new(static _ => { }, static _ => { }))!;
        if (trouble == "new content") said.AssetVersion = "other";
        else said.Result = (int)(trouble == "maintenance" ? NETWORKCONSTANTS.SERVER_IS_IN_MAINTENANCE : NETWORKCONSTANTS.AUTH_FAILED);
        answer.Content = new ByteArrayContent(PlainTable.Write(said)) { Headers = { ContentType = answer.Content.Headers.ContentType } };
        return answer;
    }
}
