using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// The tabs of the five teams. Those that the player lacks tell their price, the next one to be had can be pressed.
/// </summary>
public sealed class TeamTabs : InterfaceComponent
{
    static readonly long[] Prices = [0, 0, 0, FixedPrices.FourthTeam, FixedPrices.FifthTeam];

    /// <summary>The player has pressed another tab.</summary>
    public event Action<int>? Pressed;

    /// <summary>In the order of the teams.</summary>
    public List<Toggle> Buttons { get; set; } = [];

    /// <summary>Narrow tabs say no more than the team's number.</summary>
    public bool Narrow { get; set; }

    public static int? PriceOf(int team) => App.Tables.GetFixedPrice(Prices[team]);

    /// <summary>Brings the tabs in line with the teams, whatever was pressed.</summary>
    public void Show(OwnTeams teams)
    {
        for (int i = 0; i < Buttons.Count; i++)
        {
            bool isOwned = teams.Owns(i);
            Buttons[i].Object.Find("Text")!.ActiveSelf = isOwned || !teams.IsKnown;
            Buttons[i].Object.Find("PlusImage")!.ActiveSelf = !isOwned && teams.IsKnown;
            Buttons[i].Object.Find("PlusImage/Price")!.Get<Label>()!.Text = $"{PriceOf(i)}";
            Buttons[i].Interactable = teams.IsKnown && i <= teams.Count;
            Buttons[i].Get<CanvasGroup>()!.Alpha = i <= teams.Count || !teams.IsKnown ? 1 : 0.45f;
        }
        Buttons[teams.CurrentGroupSelection].SetSilently(true);
    }

    protected override void Created()
    {
        for (int i = 0; i < Buttons.Count; i++)
        {
            int team = i;
            Buttons[i].Object.Find("Text")!.Get<Label>()!.Text =
                Narrow ? $"{i + 1}" : LocalizationManager.Instance.GetString("#TEAM_NUMBER", i + 1);
            Buttons[i].Changed += isOn =>
            {
                if (!isOn) return;
                Pressed?.Invoke(team);
                // A team that is only offered isn't the chosen one.
                Show(OwnTeams.Instance);
            };
        }
    }
}
