namespace tamrel;

/// <summary>
/// What the maker's platform does for its games: statistics, purchases, advertisements and offers, and a menu of its own.
/// </summary>
public interface IUlvara
{
    /// <param name="objName">The object that is told what happens in the platform.</param>
    void InitUlvara(string objName);

    IUlvaraDelegate? GetDelegate();
    void SetDelegate(IUlvaraDelegate? listener);

    /// <param name="guid">The player's id.</param>
    void SetGuid(string guid);
    void SetVipStatus(VipStatus? status);

    bool HasBannerAds();
    bool HasBannerAds(BannerAdSize size);
    void ShowBannerAd();
    void ShowBannerAd(BannerAdSize size);
    void HideBannerAd();
    bool HasOffers();
    void ShowOffers();
    bool HasInterstitialAds();
    void ShowInterstitialAd();
    bool HasRewardedAds();
    void ShowRewardedAd();
    void ShowMenu();

    void TrackEvent(string name, string category);
    void TrackEvent(string name, string category, long value);
    void TrackEvent(string name, string category, IReadOnlyDictionary<string, object?>? values);
    void TrackPurchase(string productId, string currencyCode, double price, string purchaseData, string signature);

    void SetCustomUrlSchemes(IReadOnlyList<string> schemes);
    void SetIOSDeviceToken(byte[] deviceToken);
}

/// <summary>Hears what happens in the platform.</summary>
public interface IUlvaraDelegate
{
    void DidCompleteRewardedAd(string rewardId, int rewardQuantity);
    void OnMenuOpened();
    void OnMenuClosed();
    void OnCustomUrl(string url);
    void OnOffersAvailable();
}

public sealed record VipStatus(bool Vip, bool Suspended, string SuspensionMessage);

/// <summary>The platform knows sizes by these names.</summary>
public enum BannerAdSize
{
    BANNER_SIZE_AUTO,
    BANNER_SIZE_320x50,
    BANNER_SIZE_640x100,
    BANNER_SIZE_480x32,
    BANNER_SIZE_960x64,
    BANNER_SIZE_224x336,
    BANNER_SIZE_448x672,
    BANNER_SIZE_336x224,
    BANNER_SIZE_672x448,
}
