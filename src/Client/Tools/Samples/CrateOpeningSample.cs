using System.Collections;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Has a crate opened in the gallery, again and again.</summary>
public sealed class CrateOpeningSample : Component
{
    readonly GachaTemplates gacha = new();

    /// <summary>A product.</summary>
    public long Crate { get; set; }

    protected override void Started()
    {
        Run(gacha.Load());
        Run(Open());
    }

    protected override void Removed() => CoreUI.Instance?.HideAllPages();

    IEnumerator Open()
    {
        string title = LocalizationManager.Text(App.Tables.GetShopMaster(Crate)?.Name);
        while (true)
        {
            yield return gacha.Open(isPremium: true, Crate, (title, "1 of 10"), static _ => { });
            yield return null;
        }
    }
}
