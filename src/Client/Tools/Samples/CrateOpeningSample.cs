using System.Collections;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Has a crate opened in the gallery, again and again.</summary>
public sealed class CrateOpeningSample : Component, ISlowSample
{
    readonly GachaTemplates gacha = new();

    /// <summary>A product.</summary>
    public long Crate { get; set; }

    /// <summary>The crate can be shown.</summary>
    public bool IsReady { get; private set; }

    protected override void Started() => Run(Open());

    protected override void Removed() => CoreUI.Instance?.HideAllPages();

    IEnumerator Open()
    {
        yield return gacha.Load();
        IsReady = true;
        string title = LocalizationManager.Text(App.Tables.GetShopMaster(Crate)?.Name);
        while (true)
        {
            yield return gacha.Open(isPremium: true, Crate, (title, "1 of 10"), static _ => { });
            yield return null;
        }
    }
}
