namespace Vorsk.Client.Tests;

public sealed class LanguageDropDownTests : IDisposable
{
    readonly PageFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void LanguagesWithTextsAreOfferedInTheirOwnScript()
    {
        var languages = game.Scene.Templates.Create("DropDown").Add<LanguageDropDown>();
        List<SystemLanguage> chosen = [];
        languages.Changed += chosen.Add;
        game.Wait();
        languages.Get<DropDown>()!.Toggle();
        game.Wait();
        Assert.Equal(["English", "Bahasa Indonesia", "简体中文", "ไทย", "Tiếng Việt"], game.All<Label>("Text").Select(label => label.Text));
        game.All<Button>("ไทย")[0].Click();
        Assert.Equal([SystemLanguage.Thai], chosen);
    }

    [Fact]
    public void ALanguageWithoutTextsBecomesEnglish()
    {
        var languages = game.Scene.Templates.Create("DropDown").Add<LanguageDropDown>();
        game.Wait();
        languages.SetLanguage(SystemLanguage.Unknown);
        Assert.Equal((0, SystemLanguage.English), (languages.Get<DropDown>()!.Selected, App.UserData.AccountLogin.Language));
    }
}
