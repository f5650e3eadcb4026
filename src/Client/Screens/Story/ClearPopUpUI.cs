using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Asks how often a mission is to be won for tickets.</summary>
public sealed class ClearPopUpUI : GamePage
{
    [Child] readonly Label clearTicketText = null!;
    [Child] readonly Label energyText = null!;
    [Child] readonly Button button1 = null!;
    [Child] readonly Button button10 = null!;
    [Child("Button10/Text")] readonly Label manyText = null!;

    public MissionMaster Mission { get; set; } = null!;

    /// <summary>Hears how many rounds the player wants.</summary>
    public Action<int> Chosen { get; set; } = static _ => { };

    public void OnClear1Clicked() => Choose(1);

    public void OnClear10Clicked() => Choose(new QuickClear(Mission).Rounds);

    protected override void Enter(object? kept)
    {
        var offer = new QuickClear(Mission);
        clearTicketText.Text = Text("#blitz_Consume", offer.TicketsFor(1));
        energyText.Text = Text("#CLEAR_ENERGY", offer.EnergyFor(1));
        manyText.Text = Text("#BLITZ_USE", offer.Rounds);
        button10.Object.ActiveSelf = offer.Rounds > 1;
        button1.Interactable = offer.Rounds > 0 && offer.HasEnergyFor(1);
        button10.Interactable = offer.HasEnergyFor(offer.Rounds);
    }

    void Choose(int rounds)
    {
        Close();
        Chosen(rounds);
    }
}
