using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Wins the mission for tickets, without a fight.</summary>
public sealed partial class StoryPrepUI
{
    ClearResultUI? clearResult;

    public void OnBlitzMission()
    {
        // Whoever has begun the battle would pay for both.
        if (mission is not null && !IsStarting) CoreUI.Show<ClearPopUpUI>(page => (page.Mission, page.Chosen) = (mission, Clear));
    }

    /// <summary>Asks once more before tickets and energy go.</summary>
    void Clear(int rounds)
    {
        var offer = new QuickClear(mission!);
        ShowYesNo(Text("#BLITZ_TITLE"),
            Text("#BLITZ_DESCRIPTION", rounds, offer.TicketsFor(rounds), offer.EnergyFor(rounds)), pressed =>
            {
                if (pressed != Buttons.Yes) return;
                Ask(new BlitzMission(mission!.Id, rounds), answer =>
                {
                    Missions.Instance.TakeTries(mission, rounds);
                    ShowCleared(answer);
                });
            });
    }

    void ShowCleared(net.tamrel.vorsk.schema.mission.ResponseBlitzMissionT answer)
    {
        if (!clearResult.Alive() || !clearResult.IsShown)
            clearResult = CoreUI.ShowPage<ClearResultUI>(page => (page.Mission, page.Chosen) = (mission!, Clear));
        clearResult.Show(answer);
    }
}
