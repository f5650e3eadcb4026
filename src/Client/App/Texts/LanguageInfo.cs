using System.Globalization;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Languages by the numbers under which the player's choice is stored.</summary>
public enum SystemLanguage { English = 10, Indonesian = 20, Thai = 36, Vietnamese = 39, ChineseSimplified = 40, Unknown = 42 }

/// <summary>A language that the game speaks.</summary>
/// <param name="LanguageCode">Stands in the names of its text files.</param>
/// <param name="RequestHeaderCode">Tells servers the language.</param>
/// <param name="FontAssetName">The looks of its texts.</param>
/// <param name="OwnName">As those say who speak it.</param>
public sealed record LanguageInfo(SystemLanguage SystemLanguage, string LanguageCode, string RequestHeaderCode,
    string FontAssetName, string OwnName)
{
    public static readonly LanguageInfo DefaultLanguage = new(SystemLanguage.English, "en-US", "en", "en", "English");

    public static IReadOnlyDictionary<SystemLanguage, LanguageInfo> LanguageInfoMap { get; } = new[]
    {
        DefaultLanguage,
        new(SystemLanguage.Indonesian, "id", "id", "en", "Bahasa Indonesia"),
        new(SystemLanguage.ChineseSimplified, "zh-CN", "zh", "zh", "简体中文"),
        new(SystemLanguage.Thai, "th", "th", "th", "ไทย"),
        new(SystemLanguage.Vietnamese, "vi", "vi", "vi", "Tiếng Việt"),
    }.ToDictionary(static info => info.SystemLanguage);

    /// <summary>How it writes numbers.</summary>
    public CultureInfo NumberForm => NumberForms.Of(LanguageCode);

    /// <summary>Whether the game came with texts in this language.</summary>
    public static bool HasTexts(SystemLanguage language) =>
        LanguageInfoMap.TryGetValue(language, out var info)
            && ContentFolder.Find(LocalizationManager.PackedTable + info.LanguageCode) is not null;

    /// <summary>The language of this machine.</summary>
    public static SystemLanguage OfDevice => CultureInfo.CurrentUICulture switch
    {
        { TwoLetterISOLanguageName: "en" } => SystemLanguage.English,
        { TwoLetterISOLanguageName: "id" } => SystemLanguage.Indonesian,
        { TwoLetterISOLanguageName: "th" } => SystemLanguage.Thai,
        { TwoLetterISOLanguageName: "vi" } => SystemLanguage.Vietnamese,
        { Name: "zh-CN" or "zh-SG" or "zh-Hans" or "zh-Hans-CN" or "zh-Hans-SG" } => SystemLanguage.ChineseSimplified,
        _ => SystemLanguage.Unknown,
    };
}
