using tamrel;

namespace Vorsk.Client;

/// <summary>Lets the gallery show settings with all that some machines lack.</summary>
public sealed class SettingsSample : Component
{
    protected override void Created()
    {
        NetworkManager.Instance.AppVersion = "1.0.0";
        SingleInstances.Set(new AppConfig { UrlTermsOfUse = "terms", UrlPrivacyPolicy = "privacy" });
        SingleInstances.Set<ISupportChat>(new SampleSupportChat());
        SingleInstances.Set<ISocialNetwork>(new SampleSocialNetwork("sample"));
    }

    protected override void Removed()
    {
        SingleInstances.Remove<AppConfig>();
        SingleInstances.Remove<ISupportChat>();
        SingleInstances.Remove<ISocialNetwork>();
    }
}
