namespace AppStates;

/// <summary>Shows the logo, which stays until the title stands.</summary>
public sealed class LogoAppState : State
{
    public override void OnEnter(Type? previous, object? entry)
    {
        AudioManager.Instance.StopMusic();
        Listen(ConstEvents.Logo_OnSplashFinish, () => Next<DeviceCheckLanguageSettingAppState>());
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Menu);
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Overlay);
        CoreUI.Show<LogoMenuPage>();
    }
}
