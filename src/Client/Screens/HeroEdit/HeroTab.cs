using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// A tab of the hero's page. It is filled when it comes to be seen, and whenever the hero or what the player owns has changed.
/// </summary>
public abstract class HeroTab : InterfaceComponent
{
    protected CharacterEditUI Page => field ??= GetInParents<CharacterEditUI>()!;

    protected HeroMaster Master => Page.Master!;

    /// <summary>The hero as the player has raised him.</summary>
    protected UserHeroT Hero => Page.Details!;

    /// <summary>Shows the page's hero; nothing that could be seen or pressed while his record is on its way.</summary>
    public void Fill()
    {
        if (!Running) return;
        var group = Get<CanvasGroup>()!;
        bool isThere = Page is { Master: not null, Details: not null };
        (group.Alpha, group.Interactable) = (isThere ? 1 : 0, isThere);
        if (isThere) Show();
    }

    protected abstract void Show();

    protected override void Activated() => Fill();

    protected static string Text(string key, params object[] values) => LocalizationManager.Instance.GetString(key, values);
}
