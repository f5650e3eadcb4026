using net.tamrel.vorsk.schema;

namespace Vorsk.Client;

/// <summary>Something that was won.</summary>
public sealed class LootTile : ListItem<LootT>
{
    /// <summary>Where battles show their results, a press tells what it is.</summary>
    public void OnPress() => GetInParents<SinglePlayerBattleResultHandler>()?.ShowInfo(this);

    protected override void Show(LootT loot) => Get<RewardTile>()!.Show(loot.ItemId, loot.Num);
}
