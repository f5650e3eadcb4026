namespace Vorsk.Client;

/// <summary>Something that a mission can give.</summary>
public sealed class PossibleRewardTile : ListItem<PossibleReward>
{
    [Child] readonly RewardTile tile = null!;
    [Child] readonly SceneObject left = null!;
    [Child("Left/ShardNum")] readonly Label shardNum = null!;

    protected override void Show(PossibleReward reward)
    {
        tile.Show(reward.ItemId);
        left.ActiveSelf = reward.Left.Length > 0;
        shardNum.Text = reward.Left;
    }
}
