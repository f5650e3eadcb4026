using System.Globalization;
using System.Runtime.CompilerServices;
using KelGameLogic;

namespace tamrel;

/// <summary>Plays the platform where there is none: what the game reports goes into the log.</summary>
public sealed class UlvaraEditor : IUlvara
{
    string? objName;
    IUlvaraDelegate? ulVaraDelegate;

    public string? Guid { get; private set; }
    public VipStatus? VipStatus { get; private set; }
    public IReadOnlyList<string> CustomUrlSchemes { get; private set; } = [];

    public void InitUlvara(string objName) => this.objName = objName;

    public IUlvaraDelegate? GetDelegate() => ulVaraDelegate;
    public void SetDelegate(IUlvaraDelegate? listener) => ulVaraDelegate = listener;

    public void SetGuid(string guid)
    {
        Guid = guid;
        Write($"guid={guid}");
    }

    public void SetVipStatus(VipStatus? status)
    {
        VipStatus = status;
        Write(status is null ? "vipStatus=null"
            : $"vipStatus vip={status.Vip}, suspended={status.Suspended}, suspensionMessage={status.SuspensionMessage}");
    }

    public bool HasBannerAds() => IsMissing();
    public bool HasBannerAds(BannerAdSize size) => IsMissing();
    public void ShowBannerAd() => IsMissing();
    public void ShowBannerAd(BannerAdSize size) => IsMissing();
    public void HideBannerAd() => IsMissing();
    public bool HasOffers() => IsMissing();
    public void ShowOffers() => IsMissing();
    public bool HasInterstitialAds() => IsMissing();
    public void ShowInterstitialAd() => IsMissing();
    public bool HasRewardedAds() => IsMissing();
    public void ShowRewardedAd() => IsMissing();
    public void SetIOSDeviceToken(byte[] deviceToken) => IsMissing();

    public void ShowMenu() => CoreUI.Show<EditorUlvaraMenu>();

    public void TrackEvent(string name, string category) => Write($"trackEvent(name={name}, category={category})");

    public void TrackEvent(string name, string category, long value) =>
        Write($"trackEvent(name={name}, category={category}, value={value})");

    public void TrackEvent(string name, string category, IReadOnlyDictionary<string, object?>? values) =>
        Write($"trackEvent(name={name}, category={category}, values={(values is null ? "" : ToJson(values))})");

    /// <summary>Receipts are as good as money and stay out of the log.</summary>
    public void TrackPurchase(string productId, string currencyCode, double price, string purchaseData, string signature) =>
        Write($"trackPurchase(productId={productId})");

    public void SetCustomUrlSchemes(IReadOnlyList<string> schemes) => CustomUrlSchemes = schemes;

    public void SendMessage(string methodName, string value)
    {
        if (objName is not null) Scene.Current.Find(objName)?.Get<UlvaraComponent>()?.Receive(methodName, value);
    }

    static void Write(string report) => Log.Info($"[ulVara] {report}");

    static bool IsMissing([CallerMemberName] string operation = "")
    {
        Log.Warning($"[ulVara] {operation} is not supported in the development build");
        return false;
    }

    static string ToJson(IReadOnlyDictionary<string, object?> values) =>
        JsonText.ToJson(values.Where(static entry => entry.Value is not null)
            .ToDictionary(static entry => entry.Key, static entry => Plain(entry.Value!)));

    static object Plain(object value) => value switch
    {
        decimal or double => Convert.ToSingle(value, CultureInfo.InvariantCulture),
        bool or float or int or uint or long or ulong or short or ushort or byte or sbyte or string => value,
        _ => $"[object {value.GetType()}]",
    };
}
