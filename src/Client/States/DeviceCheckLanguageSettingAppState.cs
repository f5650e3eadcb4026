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
        App.UserData.LoadFromLocal();
        Run(ChooseLanguage(App.UserData.AccountLogin));
    }

    IEnumerator ChooseLanguage(AccountLoginData account)
    {
        var texts = LocalizationManager.Instance;
        if (account.Language == SystemLanguage.Unknown)
        {
            account.Language = SystemLanguage.English;
            App.UserData.SaveToLocal();
        }
        texts.Initialize(account.Language);
        yield return FontAssetDataManager.Instance.LoadFontAssetData(texts.GetCurrentLanguageInfo());
        Next<TitleAppState>();
    }
}
