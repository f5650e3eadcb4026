using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>A reward that stands alone, with its name, its number and perhaps its day.</summary>
public sealed class RewardElement : InterfaceComponent
{
    [Child] readonly RewardTile tile = null!;
    [Child] readonly Label itemName = null!;
    [Child] readonly Label dayText = null!;

    public void SetTextColor(Color color) => itemName.Color = dayText.Color = color;

    /// <param name="day">Of the calendar it comes from; 0 for none.</param>
    public void AddElement(long item, int day, long quantity)
    {
        tile.Show(item, quantity);
        itemName.Text = ItemTexts.NameOf(item);
        dayText.Text = day > 0 ? Text("#LOGINBONUS_DAY", day) : "";
    }
}
