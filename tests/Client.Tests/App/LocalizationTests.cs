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

    [Fact]
    public void NoLineTearsAThaiName()
    {
        texts.Initialize(SystemLanguage.Thai);
        string[] names = [.. new[] { 101, 103, 203, 302, 402 }.Select(hero => texts.GetString($"#hero_name_{hero}"))];
        foreach (string name in names)
        {
            var breaks = new bool[name.Length];
            LineBreaks.Find(name, breaks);
            Assert.DoesNotContain(true, breaks);
        }
    }

    [Theory]
    [InlineData(false, "ยกเลิก")]
    [InlineData(true, "เลิก")]
    public void TextsAreLoadedAnewFromWhereTheyCame(bool wereDownloaded, string text)
    {
        Download("""{"#CANCEL": "Cancel"}""");
        Download("""{"#CANCEL": "เลิก"}""", "th");
        texts.Initialize(SystemLanguage.English);
        if (wereDownloaded) texts.LoadFromMeta();
        texts.ChangeLanguage(SystemLanguage.Thai);
        Assert.Equal("Cancel", texts.GetString("#CANCEL"));
        texts.Reload();
        Assert.Equal(text, texts.GetString("#CANCEL"));

        LocalizationManager.ClearInstance();
        LocalizationManager.Instance.Reload();
        Assert.Equal("##CANCEL", LocalizationManager.Text("#CANCEL"));
    }

    [Theory]
    [InlineData(SystemLanguage.Thai, "ยกเลิก")]
    [InlineData(SystemLanguage.Vietnamese, "Hủy")]
    [InlineData(SystemLanguage.Indonesian, "Batal")]
    [InlineData(SystemLanguage.ChineseSimplified, "取消")]
    public void EachLanguageComesWithItsTexts(SystemLanguage language, string text)
    {
        texts.Initialize(language);
        Assert.Equal((language, text), (texts.GetCurrentLanguageInfo().SystemLanguage, texts.GetString("#CANCEL")));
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
        Assert.Equal("YOU HAVE 12", text.Text);
        text.Text = "written over it";
        Assert.Equal("written over it", label.Text);

        texts.Initialize(SystemLanguage.Thai);
        client.Host.Run(FontAssetDataManager.Instance.LoadFontAssetData(texts.GetCurrentLanguageInfo()));
        client.Until(() => label.Outline > 0);
        Assert.Equal("คุณมี 12", label.Text);
        Assert.Equal("th", client.Stage.Interface.Fonts.Language);
    }

    [Theory]
    [InlineData(SystemLanguage.English, "12,000.5 01h 02m 05s")]
    [InlineData(SystemLanguage.Indonesian, "12.000,5 01j 02m 05d")]
    [InlineData(SystemLanguage.Vietnamese, "12.000,5 01h 02p 05s")]
    public void NumbersAndTimesAreWrittenAsTheLanguageHasThem(SystemLanguage language, string written)
    {
        texts.Initialize(language);
        Assert.Equal(written, $"{Common.ToCommaString("12000.5")} {TimeText.Whole(TimeSpan.FromSeconds(3725))}");
    }

    /// <summary>A light needs letters that were made for it.</summary>
    [Theory]
    [InlineData(false, 0.1f, 0)]
    [InlineData(true, 0.2f, 0.5f)]
    public void LooksStartFromTheLettersThatSuitThem(bool glows, float outline, float glow)
    {
        var font = new FontAssetData
        {
            FontAsset = new() { Material = new() { OutlineWidth = 0.1f } },
            SDFMaterial = new() { OutlineWidth = 0.2f },
            MaterialDataArray = [new() { GlowEnabled = glows, GlowOuter = 0.5f }],
        };
        var made = font.MaterialDataArray[0].CreateMaterial(font);
        Assert.Equal((outline, glows, glow), (made.OutlineWidth, made.GlowOn, made.GlowOuter));
    }

    static string Download(string table, string language = "en-US")
    {
        string file = Path.Combine(GameUtilities.MetaDataFolder, $"localization.{language}.json");
        LocalFileManager.SaveToDirectory(file, UIDatamanager.Keys.Pack(Encoding.UTF8.GetBytes(table)));
        return file;
    }
}
