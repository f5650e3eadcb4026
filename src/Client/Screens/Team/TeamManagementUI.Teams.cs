using static Core.UI.MessageBox;

namespace Vorsk.Client;

public sealed partial class TeamManagementUI
{
    /// <summary>Shows a team, or offers it to a player who doesn't have it.</summary>
    public void SetGroupSelection(int group)
    {
        ClearSelection();
        if (Teams.Owns(group)) Teams.Select(group);
        else Offer(group);
    }

    void Offer(int group)
    {
        if (TeamTabs.PriceOf(group) is not { } price) return;
        var texts = LocalizationManager.Instance;
        if (App.Player.Gem < price)
            ShowYesNo(texts.GetString("#TEAM_SLOT"), texts.GetString("#TEAM_SLOT_NOTENOUGH", price), pressed =>
            {
                if (pressed == Buttons.Yes) CoreUI.Show<ShopUI>(static shop => shop.Target = ShopTarget.Diamonds);
            });
        else
            ShowYesNo(texts.GetString("#TEAM_SLOT"), texts.GetString("#TEAM_SLOT_ENOUGH", price), pressed =>
            {
                if (pressed == Buttons.Yes) questions.Ask(new PurchaseUserTeam(), TeamSlotPurchased);
            });
    }

    void TeamSlotPurchased(net.tamrel.vorsk.schema.user.ResponsePurchaseTeamSlotT answer)
    {
        if (answer.NewTeam is { } team)
        {
            Teams.Add(team);
            OnTeamSlotPurchased?.Invoke(team.TeamIndex);
        }
        else Log.Warning("New Team has no value!");
        ShowOk(LocalizationManager.Instance.GetString("#MBOX_HEADER_TEAMSLOT"),
            LocalizationManager.Instance.GetString("#MBOX_MSG_TEAMSLOTACQUIRED"));
    }
}
