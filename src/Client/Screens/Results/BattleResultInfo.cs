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

    public void Show(RewardFrameHandler tile)
    {
        long id = tile.Entry.ItemId;
        var item = App.Tables.GetItemMaster(id);
        Init(Text(item?.Name), Text(item?.Description), App.Player.GetInventoryNum(id));
        Object.ActiveSelf = true;
        var top = Rect.ParentRect!.FromScreen(tile.Rect.ToScreen(new Vector2(tile.Rect.Rect.Center.X, tile.Rect.Rect.MaxY)));
        Rect.Shift = new(Math.Clamp(top.X, Rect.ParentRect.Rect.X + Rect.Width / 2, Rect.ParentRect.Rect.MaxX - Rect.Width / 2) - Rect.ParentRect.Rect.Center.X,
            top.Y - Rect.ParentRect.Rect.Y);
    }

    public void Init(string itemTitle, string itemDescription, long number) =>
        (title.Text, description.Text, owned.Text) =
            (itemTitle, itemDescription, Text("#INFO_OWNED", Common.ToCommaString(number)));
}
