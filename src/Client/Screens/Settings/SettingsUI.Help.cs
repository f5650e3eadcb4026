using Tamrel.Network;

namespace Vorsk.Client;

public sealed partial class SettingsUI
{
    /// <summary>Opens the support service, which learns who asks and with what game.</summary>
    public void OnHelpAndServicePressed()
    {
        string environment = NetworkManager.Instance.VortlEnvironment?.EnvironmentId ?? "", id = $"{Account.UserID}";
        var language = LanguageInfo.LanguageInfoMap.GetValueOrDefault(Account.Language, LanguageInfo.DefaultLanguage);
        App.SupportChat.LogIn($"{environment}/{id}", $"{environment} / {id} / {Info.VorskID} / {Account.DisplayName}");
        App.SupportChat.SetLanguage(language.LanguageCode.Replace('-', '_'));
        App.SupportChat.ShowQuestions(new Dictionary<string, string>
        {
            ["Application Build Number"] = $"{BuildInfo.Current.BuildNumber}",
            ["VORTL Environment ID"] = environment,
            ["Player ID"] = id,
            ["Player Vorsk ID"] = Info.VorskID,
            ["Player Display Name"] = Account.DisplayName,
            ["Player Level"] = $"{Account.CurrentLevel}",
        });
    }
}
