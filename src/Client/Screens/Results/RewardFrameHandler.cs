using net.tamrel.vorsk.schema;

namespace Vorsk.Client;

/// <summary>Something that a battle has brought.</summary>
public sealed class RewardFrameHandler : ListItem<LootT>
{
    public void Set(LootT loot) => Get<RewardTile>()!.Show(loot.ItemId, loot.Num);

    /// <summary>Where a player sees his own results, a press tells what it is.</summary>
    public void OnPress() => GetInParents<SinglePlayerBattleResultHandler>()?.ShowInfo(this);

    protected override void Show(LootT loot) => Set(loot);
}
