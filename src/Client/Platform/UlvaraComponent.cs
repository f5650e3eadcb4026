using KelGameLogic;

namespace tamrel;

/// <summary>Takes the platform's messages, which name this component's object and what to do, and tells the game.</summary>
public sealed class UlvaraComponent : Component
{
    public void Receive(string message, string argument)
    {
        if (Ulvara.Instance.GetDelegate() is not { } game) return;
        switch (message)
        {
            case "handleAdsCompletedWithReward":
                var reward = JsonText.FromJson(argument) ?? [];
                string id = reward.GetValueOrDefault("rewardId") as string ?? "DEFAULT";
                game.DidCompleteRewardedAd(id, reward.GetValueOrDefault("rewardQuantity") is long number ? (int)number : -1);
                break;
            case "handleMenuOpened": game.OnMenuOpened(); break;
            case "handleMenuClosed": game.OnMenuClosed(); break;
            case "handleOnCustomUrl": game.OnCustomUrl(argument); break;
            case "handleOnOffersAvailable": game.OnOffersAvailable(); break;
            default: Log.Warning($"[ulVara] nobody knows the message {message}"); break;
        }
    }

    protected override void Started() => Ulvara.Instance.InitUlvara(Name);
}
