using tamrel;

namespace AppStates;

/// <summary>The game itself only notes what happens in the platform.</summary>
public sealed class UlvaraSingleton : IUlvaraDelegate
{
    public void DidCompleteRewardedAd(string rewardId, int rewardQuantity) =>
        Log.Info($"[ulVara/test] didCompleteRewardedAd({rewardId}, {rewardQuantity})");

    public void OnMenuOpened() => Log.Info("[ulVara/test] onMenuOpened()");
    public void OnMenuClosed() => Log.Info("[ulVara/test] onMenuClosed()");
    public void OnCustomUrl(string url) => Log.Info($"[ulVara/test] onCustomUrl({url})");
    public void OnOffersAvailable() => Log.Info("[ulVara/test] onOffersAvailable()");
}
