using System.Collections;
using Tamrel.Network;

namespace AppStates;

/// <summary>Begins in the language that the player has chosen, or in English.</summary>
public sealed class DeviceCheckLanguageSettingAppState : State
{
    public override void OnEnter(Type? previous, object? entry)
    {
        var network = NetworkManager.Instance;
        (network.AppVersion, network.Platform) = (BuildInfo.Current.Version, NetworkManager.PlatformType.Android);
        Run(ChooseLanguage(App.UserData.AccountLogin, isRead: App.UserData.LoadFromLocal()));
    }

    /// <param name="isRead">Otherwise nothing may be saved in place of what is there, and the player can try again.</param>
    IEnumerator ChooseLanguage(AccountLoginData account, bool isRead)
    {
        var texts = LocalizationManager.Instance;
        if (account.Language == SystemLanguage.Unknown)
        {
            account.Language = SystemLanguage.English;
            if (isRead) App.UserData.SaveToLocal();
        }
        texts.Initialize(account.Language);
        yield return FontAssetDataManager.Instance.LoadFontAssetData(texts.GetCurrentLanguageInfo());
        if (isRead) Next<TitleAppState>();
        else DefaultCallback.OfferRetry("#MBOX_HEADER_ERROR", App.UserData.DiskTrouble,
            () => Next<DeviceCheckLanguageSettingAppState>());
    }
}
