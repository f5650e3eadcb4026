namespace Vorsk.Client;

/// <summary>Lets the player choose among the languages that have texts, each written as in itself.</summary>
[Needs(typeof(DropDown))]
public sealed class LanguageDropDown : InterfaceComponent
{
    readonly List<SystemLanguage> languages = [.. LanguageInfo.LanguageInfoMap.Keys.Where(LanguageInfo.HasTexts)];

    /// <summary>The player has chosen another one.</summary>
    public event Action<SystemLanguage>? Changed;

    DropDown DropDown => Get<DropDown>()!;

    /// <summary>Shows a language as the chosen one. For one that can't be chosen, English is shown and kept.</summary>
    public void SetLanguage(SystemLanguage language)
    {
        if (!languages.Contains(language))
        {
            App.UserData.AccountLogin.Language = language = SystemLanguage.English;
            App.UserData.SaveToLocal();
        }
        DropDown.SetOptions([.. languages.Select(static language => LanguageInfo.LanguageInfoMap[language].OwnName)], languages.IndexOf(language));
    }

    protected override void Created()
    {
        SetLanguage(LocalizationManager.Instance.GetCurrentLanguageInfo().SystemLanguage);
        DropDown.Changed += index => Changed?.Invoke(languages[index]);
    }
}
