using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A step that a hero can take: how things are and will be, what it costs, and one button for it.</summary>
public abstract class HeroStepPopup : GamePage
{
    [Child] readonly HeroStepView step = null!;
    Cost cost = Cost.Nothing;

    protected CharacterEditUI Host { get; private set; } = null!;
    protected UserHeroT Hero { get; private set; } = null!;

    /// <summary>The first thing that is missing is told; with nothing missing, the step is taken.</summary>
    public void OnPurchasePress()
    {
        if (cost.FindLack(Hero.Level, App.Player.Held) is { } lack) GetMore.Show(lack);
        else Purchase();
    }

    protected void Open(CharacterEditUI host) => (Host, Hero) = (host, host.Details!);

    /// <summary>What the popup shows now; called again when what the player owns has changed.</summary>
    protected abstract void Fill();

    /// <summary>Asks the server.</summary>
    protected abstract void Purchase();

    protected override void Enter(object? kept)
    {
        step.Bought += OnPurchasePress;
        App.Player.ProcessInventoryChange += Fill;
        Fill();
    }

    protected override object? Leave()
    {
        App.Player.ProcessInventoryChange -= Fill;
        return null;
    }

    /// <param name="text">Told under the two sides.</param>
    protected void Show(string heading, Cost wanted, Action<HeroStepSide> before, Action<HeroStepSide> after,
        IReadOnlyList<StatChange> stats, string text = "")
    {
        cost = wanted;
        Object.Find("Panel/Plate/Title")!.Get<Label>()!.Text = heading;
        step.Show(wanted, Hero.Level, before, after, stats, text);
    }

    protected static string Text(string key, params object[] values) => LocalizationManager.Instance.GetString(key, values);
}
