namespace Vorsk.Client;

/// <summary>Something that a mission can give.</summary>
public sealed class PossibleRewardTile : ListItem<PossibleReward>
{
    [Child] readonly RewardTile tile = null!;
    [Child("Tile")] readonly CanvasGroup tileGroup = null!;
    [Child] readonly SceneObject tick = null!;
    [Child] readonly SceneObject left = null!;
    [Child("Left/ShardNum")] readonly Label shardNum = null!;

    protected override void Show(PossibleReward reward)
    {
        tile.Show(reward.ItemId);
        tileGroup.Alpha = reward.IsTaken ? RewardTile.TakenAlpha : 1;
        tick.ActiveSelf = reward.IsTaken;
        left.ActiveSelf = reward.Left.Length > 0;
        shardNum.Text = reward.Left;
    }
}
