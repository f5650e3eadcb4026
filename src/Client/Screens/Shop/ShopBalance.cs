using System.Collections;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Whether the player can pay with what he owns, and where he gets more.</summary>
static class ShopBalance
{
    public static bool IsEnough(ShopItemT item) => item.CostAmount <= item.CostType switch
    {
        ShopCosts.Diamonds => App.Player.Gem,
        ShopCosts.Gold => App.Player.Gold,
        ShopCosts.FriendPoints => App.Player.SocialPoint,
        _ => long.MaxValue,
    };

    /// <summary>Friend points can't be bought, so that box only says where they come from: a step for routines.</summary>
    public static IEnumerator TellMissing(ShopItemT item, ShopUI shop)
    {
        var answer = new BoxAnswer();
        if (item.CostType == ShopCosts.FriendPoints)
            shop.Hold(ShowOk(Text("#insufficient_socialpoints"), Text("#insufficient_socialpoints_description"), answer.Take));
        else
        {
            string key = item.CostType == ShopCosts.Diamonds ? "#insufficient_diamond" : "#insufficient_gold";
            shop.Hold(ShowYesNo(Text(key), Text(key + "_description"), answer.Take));
        }
        yield return answer;
        if (answer.Pressed == Buttons.Yes) shop.Target = new(TabbedPanels.Resources);
    }
}
