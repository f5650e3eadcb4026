using System.Collections;
using Tamrel.Vorsk.GameData.Model;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Sells new tries for the daily missions.</summary>
public static class DailyTries
{
    /// <summary>In diamonds.</summary>
    public static int Price
    {
        get
        {
            if (App.Tables.GetFixedPrice(FixedPrices.DailyTries) is { } price) return price;
            Log.Warning("Daily Mission refresh has no cost!");
            return 0;
        }
    }

    /// <summary>Asks the player and pays: a step for routines.</summary>
    /// <param name="bought">Called once the tries are there.</param>
    /// <param name="tooDear">The key of the question that leads a player without the diamonds to the shop.</param>
    public static IEnumerator Buy(Action bought, string tooDear = "#MBOX_NOTENOUGHGEMS")
    {
        bool isEnough = App.Player.Gem >= Price;
        var answer = new BoxAnswer();
        ShowYesNo(Text("#MBOX_DAILYMISSION_TITLE"),
            Text(isEnough ? "#MBOX_DAILYMISSION_ATTEMPTSUSED_DESCRIPTION" : tooDear, Price), answer.Take);
        yield return answer;
        if (answer.Pressed != Buttons.Yes) yield break;
        if (!isEnough)
        {
            CoreUI.Show<ShopUI>(static shop => shop.Target = ShopTarget.Diamonds);
            yield break;
        }
        var payment = new Payment(App.Tables.GetShopMaster(FixedPrices.DailyTries) ?? new() { Id = FixedPrices.DailyTries });
        yield return payment.Main();
        if (payment.End != Payment.Ends.Paid) yield break;
        ShowOk(Text("#DAILYMISSION"), Text("#MBOX_DAILYMISSION_REFRESH_DONE"));
        bought();
    }
}
