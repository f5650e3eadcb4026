using Core;
using endpoint;
using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Trouble.Tests;

/// <summary>
/// Whatever goes wrong before home, a press on the button of a box and one on Start lead there, with the same account.
/// </summary>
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
    [InlineData("refusal", "api/time")]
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
            game.Mischief.Lose(path, trouble);
        }));
    });

    [Theory]
    [InlineData("half an answer", "META-INF/manifest.json")]
    [InlineData("nothing", "META-INF/manifest.json")]
    [InlineData("half an answer", "versions/")]
    [InlineData("half an answer", "bundles/manifest.json")]
    [InlineData("nothing", "bundles/manifest.json")]
    [InlineData("half an answer", "gdmstdata.zip")]
    [InlineData("turned bytes", "gdmstdata.zip")]
    [InlineData("half an answer", "/HeroMaster.json")]
    [InlineData("turned bytes", "/HeroMaster.json")]
    [InlineData("nothing more", "gdmstdata.zip")]
    [InlineData("error page", "localization.th")]
    public void ADownloadThatIsSpoiltIsMadeAgainButNoOther(string trouble, string path) => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        game.Mischief.Spoil(path, trouble);
        game.ComeHome();
        string[] files = [.. game.Mischief.Asked.Where(file => file.Contains("/content/") && !file.EndsWith("manifest.json")
            && !file.Contains("versions/"))];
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
        game.Ask(new DebugAddDiamond());
        Ask("Kim");
        long gems = App.Player.Gem;
        // Only the first name is free.
        game.Mischief.Spoil("api/change-name", "refused connection");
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

    [Fact]
    public void WhatTheServerHasChangedIsFetchedAndUsedAndNothingElse() => screen.Run(window =>
    {
        const uint Yard = 1101, OtherLevel = 11021;
        ulong player = Play(window, static _ => { });
        var newer = new NewerContent(Path.Join(folder, "newer"));
        newer.ChangeTable("WorldMaster.json", "#world_name_1\"", "#world_name_new\"");
        newer.ChangeRecord($"MissionData_{Yard}.mst", "11011", $"{OtherLevel}");

        using var game = new PlayedGame(window, folder, contentFolder: newer.Folder);
        game.ComeHome();
        Assert.Equal(player, App.UserData.AccountLogin.UserID);
        Assert.Equal("#world_name_new", App.Tables.Of<WorldMaster>()[0].Name);
        Assert.Equal([OtherLevel], ClientMstDataManager.Instance.GetData<MissionData>(Yard)!.LevelIds);
        var fetched = game.Mischief.Asked.Where(static path => path.Contains("/content/") && !path.Contains("/versions/")
            && !path.EndsWith("/manifest.json"));
        Assert.Equal(["WorldMaster.json", "gdmstdata.zip"], fetched.Select(Path.GetFileName).Order(StringComparer.Ordinal));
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
        Assert.DoesNotContain(Directory.EnumerateFileSystemEntries(folder, "*", SearchOption.AllDirectories),
            path => path.EndsWith(".new"));
    });

    [Fact]
    public void AGameThatEndsWhileItUnpacksGoesOnWithThat() => screen.Run(window =>
    {
        const string Archive = "gdmstdata.zip";
        Play(window, static _ => { });
        string unpacked = Path.Join(folder, "bundles", "gdmstdata"), left = Unfinished.Beside(unpacked);
        Directory.Move(unpacked, left);
        // Another game might still be at work on newer ones.
        Directory.SetLastWriteTimeUtc(left, DateTime.UtcNow.AddDays(-1));
        File.Copy(Path.Join(ContentFolder.Get("download"), "bundles", Archive),
            Path.Join(folder, "DLC", Archive), overwrite: true);
        using var game = new PlayedGame(window, folder);
        game.ComeHome();
        Assert.DoesNotContain(game.Mischief.Asked, static path => path.EndsWith(Archive));
        Assert.Equal((true, false), (Directory.Exists(unpacked), Directory.Exists(left)));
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

    /// <summary>A damaged index is found at the start, a record when it is first needed.</summary>
    [Theory]
    [InlineData("MissionData_header")]
    [InlineData("MissionData_1101")]
    public void DamagedRecordsOfBattlesAreFetchedAgain(string name) => screen.Run(window =>
    {
        Play(window, static _ => { });
        string path = Path.Join(folder, "bundles", "gdmstdata", name + ".mst");
        byte[] whole = File.ReadAllBytes(path);
        File.WriteAllText(path, "?");
        Play(window, static _ => { });
        ClientMstDataManager.Instance.GetData<MissionData>(1101);
        Play(window, static _ => { });
        Assert.Equal(whole, File.ReadAllBytes(path));
    });

    [Theory]
    [InlineData("MissionData_1101")]
    [InlineData("HeroMstData_101")]
    [InlineData("ActionData_10121")]
    [InlineData("GameMstData_1")]
    public void WhatIsDamagedOfABattleIsFetchedAgainBeforeAnybodyPaysForIt(string name) => screen.Run(window =>
    {
        Play(window, static _ => { });
        string path = Path.Join(folder, "bundles", "gdmstdata", name + ".mst");
        byte[] whole = File.ReadAllBytes(path);
        File.WriteAllBytes(path, whole[..(whole.Length / 2)]);
        using var game = new PlayedGame(window, folder);
        game.ComeHome();
        var mission = App.Tables.Of<MissionMaster>().First(static row => row.ClientMissionId == 1101);
        bool isPrepared = false;
        Choose();
        game.Answer(0);
        game.ComeHome();
        Assert.Equal((false, whole.Length), (isPrepared, File.ReadAllBytes(path).Length));
        Choose();
        game.Until(() => isPrepared, "the preparation");

        void Choose()
        {
            game.Until(static () => MainUI.Instance?.CurrentScreen is HomeUI, "home");
            MissionChoice.Instance.ChooseMission(mission, NavigateTo.Main, () => isPrepared = true);
        }
    });

    /// <param name="next">What can't be written either by the time that the player tries again.</param>
    [Theory]
    [InlineData("login.savedata")]
    [InlineData("machine.key")]
    [InlineData("DLC/gdmstdata.zip")]
    [InlineData("DLC/gdmstdata.zip", "bundles/manifest.json")]
    public void AFolderThatCannotBeWrittenKeepsItsBoxWhichSaysSo(string file, string? next = null) => screen.Run(window =>
    {
        Block(file);
        using var game = new PlayedGame(window, folder);
        game.Press("Title/Start");
        for (int i = 0; i < 3; i++)
        {
            game.Until(() => game.Box is not null, "a box");
            Assert.Contains("write to the disk", game.Box);
            if (next is not null) Block(next);
            game.Answer(0);
        }

        void Block(string name)
        {
            string path = Path.Join(folder, name);
            if (File.Exists(path)) File.Delete(path);
            Directory.CreateDirectory(Path.Join(path, "in the way"));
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

    /// <returns>Who the player is.</returns>
    ulong Play(GameWindow window, Action<PlayedGame> trouble)
    {
        using var game = new PlayedGame(window, folder);
        trouble(game);
        game.ComeHome();
        return App.UserData.AccountLogin.UserID;
    }
}
