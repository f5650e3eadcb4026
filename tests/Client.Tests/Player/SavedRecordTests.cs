namespace Vorsk.Client.Tests;

public sealed class SavedRecordTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnAccountComesBackAsItWasSaved()
    {
        var account = new AccountLoginData
        {
            DeviceID = "machine",
            Token = "secret",
            UserID = ulong.MaxValue,
            Language = SystemLanguage.Thai,
            EnableAutoPlay = true,
        };
        Assert.True(account.Save("login.savedata"));
        var loaded = new AccountLoginData();
        Assert.True(loaded.Load("login.savedata"));
        Assert.Equal(("machine", "secret", ulong.MaxValue, SystemLanguage.Thai, true),
            (loaded.DeviceID, loaded.Token, loaded.UserID, loaded.Language, loaded.EnableAutoPlay));
        Assert.DoesNotContain("secret", File.ReadAllText(DataFolder.Get("login.savedata")));
    }

    [Fact]
    public void ADamagedFileIsToldOfOnceAndSetAside()
    {
        Directory.CreateDirectory(DataFolder.Root);
        File.WriteAllText(DataFolder.Get("login.savedata"), "{\"userid\":");
        var account = new AccountLoginData();
        Assert.False(account.Load("login.savedata"));
        Assert.True(account.Load("login.savedata"));
        Assert.True(File.Exists(DataFolder.Get("login.savedata.damaged")));
    }

    [Fact]
    public void ThePlayerReadsWhichOfHisFilesCannotBeUsed()
    {
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        string[] files = [DataFolder.Get("login.savedata"), DataFolder.Get("tutorial.savedata")];
        Directory.CreateDirectory(DataFolder.Root);
        foreach (string file in files) File.WriteAllText(file, "?");
        Assert.False(App.UserData.LoadOfflineDebug());
        Assert.StartsWith("Your log-in could not be read. Your place in the lessons could not be read. ",
            App.UserData.DiskTrouble);

        Assert.True(App.UserData.SaveOfflineDebug());
        Assert.DoesNotContain("Your", App.UserData.DiskTrouble);
        Assert.All(files, static file => Assert.True(File.Exists(file)));
        App.UserData.Delete();
        Assert.All(files, static file => Assert.False(File.Exists(file)));
    }

    /// <summary>As in a battle without the game around it.</summary>
    [Fact]
    public void WhoWasNeverLoadedIsNotSavedInPlaceOfThePlayer()
    {
        App.UserData.AccountLogin.DeviceID = "machine";
        App.UserData.SaveToLocal();
        SingleInstances.Remove<UserData>();
        App.UserData.SaveToLocal();
        App.UserData.LoadFromLocal();
        Assert.Equal("machine", App.UserData.AccountLogin.DeviceID);
    }

    [Fact]
    public void AFileThatCannotBeWrittenIsNoSuccess()
    {
        Directory.CreateDirectory(DataFolder.Get("login.savedata"));
        Assert.False(new AccountLoginData().Save("login.savedata"));
    }

    [Fact]
    public void ANewLessonRecordIsStoredByItsKeys() =>
        Assert.Equal("""{"version":"0","flowversion":0,"currentcheckpoint":"","isfinished":false}""",
            new TutorialSaveData().SerializeToJSON());

    [Fact]
    public void OnlyStoredKeysChangeALessonRecord()
    {
        var record = new TutorialSaveData { FlowVersion = 3 };
        record.SetFinished();
        record.Deserialize("""{"currentcheckpoint":"DLCDOWNLOAD"}""");
        record.Deserialize("[1]");
        Assert.Equal(("DLCDOWNLOAD", 3u, true), (record.CurrentCheckpoint, record.FlowVersion, record.IsFinished));
        record.Update("END", -1, isFinished: false);
        Assert.Equal(("END", 0u, true), (record.CurrentCheckpoint, record.FlowVersion, record.IsFinished));
        record.FlowVersion = uint.MaxValue;
        Assert.Equal(int.MaxValue, record.SaveToMetaServer().Request.FlowVersion);
    }

    /// <summary>The message that says so comes after the one that names their end, and may never have been sent.</summary>
    [Fact]
    public void LessonsThatHaveReachedTheirEndAreFinished()
    {
        var record = new TutorialSaveData();
        record.Update("DLCDOWNLOAD", 1, isFinished: false);
        Assert.False(record.IsFinished);
        record.Update("END", 1, isFinished: false);
        Assert.True(record.IsFinished);
    }

    [Theory]
    [InlineData("1002003", 1, 2, 3)]
    [InlineData("5", 0, 0, 5)]
    [InlineData("1234567890", 234, 567, 890)]
    public void VersionsAreStoredAsOneNumber(string text, uint major, uint minor, uint revision) =>
        Assert.Equal(new Core.Version(major, minor, revision), Core.Version.FromString(text));
}
