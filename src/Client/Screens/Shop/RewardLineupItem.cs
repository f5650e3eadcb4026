using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Something that a product holds, as a tile.</summary>
public sealed class RewardLineupItem : ListItem<RewardLineupMaster>
{
    protected override void Show(RewardLineupMaster row) => GetInChildren<RewardTile>()!.Show(row.ItemId, row.ItemNum);
}
