using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;

namespace Vorsk.Client;

/// <summary>Tells the player that something is missing, and leads to where there is more.</summary>
public static class GetMore
{
    /// <summary>What a price asks for.</summary>
    public static void Show(Need need)
    {
        if (need.IsHeroLevel) ShowOk(Text("#REQUIREDLEVEL", need.Number), Text("#CHARACTEREDIT_LEVELREQUIRED"));
        else if (need.IsGold) ShowGetMoreCredits();
        else if (App.Tables.GetHeroOfShard(need.ItemId) is not null) ShowGetMoreShards(need.ItemId);
        else ShowGetMoreMaterials();
    }

    public static void ShowGetMoreMaterials() =>
        ShowOk(Text("#CHARACTEREDIT_MATERIALREQUIRED"), Text("#CHARACTEREDIT_MATERIALREQUIREDDESCRIPTION"));

    public static void ShowGetMoreCredits() =>
        ShowYesNo(Text("#CHARACTEREDIT_CREDITREQUIRED"), Text("#CHARACTEREDIT_CREDITREQUIREDDESCRIPTION"), static pressed =>
        {
            if (pressed == Buttons.Yes) ShowShop(ShopTarget.Gold);
        });

    public static void ShowGetMoreShards(long itemId) =>
        ShowYesNo(Text("#CHARACTEREDIT_SHARDREQUIRED"), Text("#CHARACTEREDIT_SHARDREQUIREDDESCRIPTION"), pressed =>
        {
            if (pressed == Buttons.Yes) ShowItemLocator(itemId);
        });

    /// <summary>Where an item can be found.</summary>
    public static void ShowItemLocator(long itemId) => CoreUI.Show<LocationPopUpUI>(page => page.Item = itemId);

    public static void ShowGetMoreEnergy() =>
        ShowOkCancel(Text("#NOT_ENOUGH_ENERGY_TITLE"), Text("#NOT_ENOUGH_ENERGY_DESCRIPTION"), static pressed =>
        {
            if (pressed == Buttons.Ok) ShowShop(ShopTarget.Energy);
        });

    /// <summary>Opens the shop where something is sold.</summary>
    public static void ShowShop(ShopTarget target) => CoreUI.Show<ShopUI>(shop => shop.Target = target);

    static string Text(string key, params object[] values) => LocalizationManager.Instance.GetString(key, values);
}
