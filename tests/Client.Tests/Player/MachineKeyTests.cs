namespace Vorsk.Client.Tests;

public sealed class MachineKeyTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ItNamesTheMachineAlikeAtEveryStartAndOtherwiseToEachServer()
    {
        string first = new MachineKey().DeviceIdFor("a");
        Assert.Equal(first, new MachineKey().DeviceIdFor("a"));
        Assert.NotEqual(first, new MachineKey().DeviceIdFor("b"));
    }

    [Fact]
    public void OnlyItsOwnerCanReadTheFile()
    {
        new MachineKey().Protect("secret");
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(DataFolder.Get("machine.key")));
    }

    [Theory]
    [InlineData("secret", "secret")]
    [InlineData("", "")]
    public void WhatItProtectsComesBack(string text, string expected)
    {
        var key = new MachineKey();
        Assert.Equal(expected, key.Unprotect(key.Protect(text)));
    }

    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("sealed:", "")]
    [InlineData("sealed:???", "")]
    public void WhatItDidNotProtectStaysOrIsLost(string stored, string expected) =>
        Assert.Equal(expected, new MachineKey().Unprotect(stored));

    [Fact]
    public void ALostKeyLosesTheLogInButNotTheRest()
    {
        new AccountLoginData { DeviceID = "machine", Token = "secret", UserID = 7 }.Save("login.savedata");
        File.Delete(DataFolder.Get("machine.key"));
        SingleInstances.Remove<MachineKey>();
        var account = new AccountLoginData();
        Assert.True(account.Load("login.savedata"));
        Assert.Equal(("machine", "", 7ul), (account.DeviceID, account.Token, account.UserID));
    }
}
