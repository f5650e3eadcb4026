using System.Text;

namespace Vorsk.Client.Tests;

public sealed class LocalizationTests : IDisposable
{
    readonly ClientFixture client = new();
    readonly LocalizationManager texts = LocalizationManager.Instance;

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(null, "")]
    [InlineData("CANCEL", "!CANCEL")]
    [InlineData("#NOWHERE", "##NOWHERE")]
    [InlineData("#EMPTY", "#EMPTY")]
    [InlineData("#NUMBER", "#NUMBER")]
    [InlineData("#PLAIN", "Hello")]
    [InlineData("#VALUE", "7 gold", 7)]
    [InlineData("#VALUE", "{Object data not match} #VALUE ")]
    public void KeysBecomeTexts(string? key, string text, params object[] data)
    {
        Download("""{"#EMPTY": "", "#NUMBER": 3, "#PLAIN": "Hello", "#VALUE": "{0} gold"}""");
        texts.Initialize(SystemLanguage.English);
        texts.LoadFromMeta();
        Assert.StartsWith(text, texts.GetString(key, data));
    }

    [Fact]
    public void ADamagedDownloadGivesWayToTheTextsOfTheGame()
    {
        string file = Download("{}");
        File.WriteAllText(file, "damaged");
        texts.Initialize(SystemLanguage.English);
        texts.LoadFromMeta();
        Assert.Equal("Cancel", texts.GetString("#CANCEL"));
        Assert.False(File.Exists(file));
    }

    [Fact]
    public void ALanguageThatTheGameDoesNotSpeakBecomesEnglish()
    {
        const SystemLanguage Japanese = (SystemLanguage)22;
        texts.ChangeLanguage(SystemLanguage.Thai);
        var told = new List<string>();
        texts.OnLanguageChanged += info => told.Add(info.LanguageCode);
        texts.ChangeLanguage(Japanese);
        texts.ChangeLanguage(SystemLanguage.English);
        Assert.Equal(["en-US"], told);
    }

    [Theory]
    [InlineData(SystemLanguage.Vietnamese)]
    [InlineData(SystemLanguage.Indonesian)]
    [InlineData(SystemLanguage.ChineseSimplified)]
    public void EnglishStandsInForTextsThatAreStillToBeDownloaded(SystemLanguage language)
    {
        texts.Initialize(language);
        Assert.Equal((language, "Cancel"), (texts.GetCurrentLanguageInfo().SystemLanguage, texts.GetString("#CANCEL")));
    }

    [Fact]
    public void LabelsFollowTheLanguageWithTheirValuesAndLooks()
    {
        AssetBundleManager.Instance.Init(new());
        texts.Initialize(SystemLanguage.English);
        var label = new SceneObject("Owned", client.Stage.Canvas.Object).Add<Label>();
        var text = label.Object.Add<LocalizedText>(made => (made.MaterialPresetName, made.ConvertOption) = ("outlined",
            LocalizedTextOption.ToUpper));
        text.SetKey("#INFO_OWNED", 12);
        client.Frame();
        Assert.Equal("YOU HAVE 12", label.Text);

        texts.Initialize(SystemLanguage.Thai);
        client.Host.Run(FontAssetDataManager.Instance.LoadFontAssetData(texts.GetCurrentLanguageInfo()));
        client.Until(() => label.Outline > 0);
        Assert.Equal("คุณมี 12", label.Text);
        Assert.Equal("th", client.Stage.Interface.Fonts.Language);
    }

    static string Download(string table)
    {
        string file = Path.Combine(GameUtilities.MetaDataFolder, "localization.en-US.json");
        LocalFileManager.SaveToDirectory(file, UIDatamanager.Keys.Pack(Encoding.UTF8.GetBytes(table)));
        return file;
    }
}
