using System.Numerics;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Says over a reward what it is.</summary>
public sealed class BattleResultInfo : InterfaceComponent
{
    [Child] readonly Label title = null!;
    [Child] readonly Label description = null!;
    [Child] readonly Label owned = null!;
    RewardFrameHandler tile = null!;

    public void Show(RewardFrameHandler reward)
    {
        tile = reward;
        long id = reward.Entry.ItemId;
        var item = App.Tables.GetItemMaster(id);
        Init(Text(item?.Name), Text(item?.Description), App.Player.GetInventoryNum(id));
        Object.ActiveSelf = true;
    }

    /// <summary>The window may be turned meanwhile.</summary>
    protected override void LateUpdate()
    {
        var top = Rect.ParentRect!.FromScreen(tile.Rect.ToScreen(new Vector2(tile.Rect.Rect.Center.X, tile.Rect.Rect.MaxY)));
        var room = Rect.ParentRect.Rect;
        float x = Math.Clamp(top.X, room.X + Rect.Width / 2, room.MaxX - Rect.Width / 2);
        Rect.Shift = new(x - room.Center.X, top.Y - room.Y);
    }

    public void Init(string itemTitle, string itemDescription, long number) =>
        (title.Text, description.Text, owned.Text) =
            (itemTitle, itemDescription, Text("#INFO_OWNED", Common.ToCommaString(number)));
}
