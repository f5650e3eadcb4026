using System.Collections;

namespace Vorsk.Client;

/// <summary>The two ways in which crates open. They are read while the player looks at the shop.</summary>
sealed class GachaTemplates
{
    const string NormalBundle = "normalgacha", PremiumBundle = "premiumgacha";
    Template? normal, premium;
    bool isLoading;

    public IEnumerator Load()
    {
        isLoading = true;
        try
        {
            yield return Load(NormalBundle, template => normal = template);
            yield return Load(PremiumBundle, template => premium = template);
        }
        finally { isLoading = false; }
    }

    /// <summary>Waits until the way is there: a step for routines.</summary>
    /// <param name="opened">Shows what it held, and is told whether the player skipped it. Without the template the crate is open
    /// at once, and nothing was skipped.</param>
    public IEnumerator Open(bool isPremium, long crate, (string Title, string Place) words, Action<bool> opened)
    {
        while (isLoading) yield return null;
        if ((isPremium ? premium : normal) is not { } animation)
        {
            Log.Error($"There is no {(isPremium ? "premium" : "normal")} gacha animation.");
            opened(false);
            yield break;
        }
        var page = CoreUI.ShowPage<GachaUI>(made => (made.Animation, made.Crate, made.Words) = (animation, crate, words));
        while (page is { IsShown: true, IsOpen: false }) yield return null;
        opened(page.IsSkip);
        page.Close();
    }

    static IEnumerator Load(string bundle, Action<Template> found)
    {
        var flow = AssetBundleManager.Instance.CreateLoadingFlow<Template>(bundle);
        if (flow is not null) yield return flow;
        if (flow?.Output is { } template) found(template);
        else Log.Warning($"The bundle {bundle} has no template.");
    }
}
