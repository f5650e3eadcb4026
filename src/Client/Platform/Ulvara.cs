namespace tamrel;

/// <summary>
/// The one way to the maker's platform. Screens report here what the player does, as in
/// `Ulvara.Instance.TrackEvent("opened", "Shop")`.
/// </summary>
public sealed class Ulvara : IUlvara
{
    IUlvaraDelegate? ulVaraDelegate;

    public static Ulvara Instance => SingleInstances.Get<Ulvara>();

    /// <summary>Does the work. Without one nothing happens, and every question is answered with no.</summary>
    public IUlvara? Bridge { get; set; } = new UlvaraEditor();

    public void InitUlvara(string objName) => Bridge?.InitUlvara(objName);

    public IUlvaraDelegate? GetDelegate() => ulVaraDelegate;

    public void SetDelegate(IUlvaraDelegate? listener)
    {
        ulVaraDelegate = listener;
        Bridge?.SetDelegate(listener);
    }

    public void SetGuid(string guid) => Bridge?.SetGuid(guid);
    public void SetVipStatus(VipStatus? status) => Bridge?.SetVipStatus(status);

    public bool HasBannerAds() => Bridge?.HasBannerAds() == true;
    public bool HasBannerAds(BannerAdSize size) => Bridge?.HasBannerAds(size) == true;
    public void ShowBannerAd() => Bridge?.ShowBannerAd();
    public void ShowBannerAd(BannerAdSize size) => Bridge?.ShowBannerAd(size);
    public void HideBannerAd() => Bridge?.HideBannerAd();
    public bool HasOffers() => Bridge?.HasOffers() == true;
    public void ShowOffers() => Bridge?.ShowOffers();
    public bool HasInterstitialAds() => Bridge?.HasInterstitialAds() == true;
    public void ShowInterstitialAd() => Bridge?.ShowInterstitialAd();
    public bool HasRewardedAds() => Bridge?.HasRewardedAds() == true;
    public void ShowRewardedAd() => Bridge?.ShowRewardedAd();
    public void ShowMenu() => Bridge?.ShowMenu();

    public void TrackEvent(string name, string category) => Bridge?.TrackEvent(name, category);
    public void TrackEvent(string name, string category, long value) => Bridge?.TrackEvent(name, category, value);

    public void TrackEvent(string name, string category, IReadOnlyDictionary<string, object?>? values) =>
        Bridge?.TrackEvent(name, category, values);

    public void TrackPurchase(string productId, string currencyCode, double price, string purchaseData, string signature) =>
        Bridge?.TrackPurchase(productId, currencyCode, price, purchaseData, signature);

    public void SetCustomUrlSchemes(IReadOnlyList<string> schemes) => Bridge?.SetCustomUrlSchemes(schemes);
    public void SetIOSDeviceToken(byte[] deviceToken) => Bridge?.SetIOSDeviceToken(deviceToken);

    /// <summary>Lets the simulated platform tell the game something; the real one speaks for itself.</summary>
    public void SendMessage(string methodName, string value) => (Bridge as UlvaraEditor)?.SendMessage(methodName, value);
}
