using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>What a battle has brought that several players fought together, and what each of their heroes did in it.</summary>
public sealed class MultiPlayerBattleResultHandler : BattleResultHandler
{
    [Child] readonly Label missionName = null!;
    [Child] readonly Label clearText = null!;
    [Child] readonly CanvasGroup buttonPanel = null!;

    public override void Init(AppStates.PostBattleEntry result)
    {
        base.Init(result);
        missionName.Text = MissionName();
        buttonPanel.Interactable = false;
        clearText.Text = Text(result.Results.IsVictory ? "#RESULT_CLEARED" : "#RESULT_DEFEAT");
        foreach (var hero in result.Results.HeroList)
            if (App.Tables.GetHeroMaster(hero.HeroMetaID) is { } master)
                AddCard(master, level: 0, rank: 0).ShowPlayer(hero.PlayerName, hero.DamagePercent);
    }

    /// <summary>Nobody leaves by a tap that was meant for the battle.</summary>
    public void PlayButtons() => buttonPanel.Interactable = true;

    /// <summary>To the next villain.</summary>
    public void OnRetryClicked() => Page.FinishResults(NavigateTo.ShowDown_VillainSelection);
}
