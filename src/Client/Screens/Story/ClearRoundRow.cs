namespace Vorsk.Client;

/// <summary>What one round gave.</summary>
public sealed class ClearRoundRow : ListItem<ClearRound>
{
    [Child] readonly Label rewardName = null!;
    [Child("Loot")] readonly UIListHandler loot = null!;

    protected override void Show(ClearRound round)
    {
        rewardName.Text = round.Title;
        loot.UpdateData(round.Loot);
    }
}
