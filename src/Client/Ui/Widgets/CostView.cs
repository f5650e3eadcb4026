namespace Vorsk.Client;

/// <summary>What is held of a thing and what is needed, as in 44/40. What isn't enough is red.</summary>
public sealed class CostView : InterfaceComponent
{
    const string Enough = "#74E08A", TooFew = "#FF7466";

    [Child] readonly Label amount = null!;

    /// <summary>The thing itself, if the template shows it.</summary>
    [Child(Optional = true)]
    public RewardTile? Tile { get; set; }

    public void Show(long item, long held, long needed)
    {
        Tile?.Show(item);
        amount.Text = Amount(held, needed);
    }

    /// <summary>The level that a hero needs, in the same colours, and the one that he has. Empty if none is needed.</summary>
    public static string LevelNeeded(int needed, long heroLevel) => needed == 0 ? ""
        : $"<{(heroLevel >= needed ? Enough : TooFew)}>{LocalizationManager.Text("#REQUIREDLEVEL", needed)}</color>"
            + $" ({LocalizationManager.Text("#CURRENTLEVEL", heroLevel)})";

    /// <summary>Both numbers, with colours that tell whether it is enough. Without a need it is the number held.</summary>
    public static string Amount(long held, long needed) => needed == 0 ? Common.ToCommaString(held)
        : $"<{(held >= needed ? Enough : TooFew)}>{Common.ToCommaString(held)}</color>/{Common.ToCommaString(needed)}";
}
