using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Asks how many of an item the player wants to sell.</summary>
public sealed class InventoryPopUp : GamePage
{
    [Child] readonly ItemInfo itemInfo = null!;
    [Child] readonly Label currentAmount = null!;
    [Child] readonly Label price = null!;
    [Child] readonly Slider control = null!;
    [Child] readonly Button minusButton = null!;
    [Child] readonly Button plusButton = null!;
    [Child] readonly Button maxButton = null!;
    [Child] readonly Button sellButton = null!;
    int current = 1;

    public ItemMaster Item { get; set; } = new();
    public long Owned { get; set; }

    /// <summary>The player has chosen how many.</summary>
    public event Action<int>? Confirmed;

    int Max => (int)Math.Min(Owned, int.MaxValue);

    /// <summary>Whether there is a price, and the server can be told of the item: it reads its id with 32 bits.</summary>
    public static bool CanSell(ItemMaster item) => item is { SellPriceItemNum: > 0, Id: <= int.MaxValue };

    public void OnMinusButtonPressed() => SetAmountValue(current - 1);
    public void OnPlusButtonPressed() => SetAmountValue(current + 1);
    public void OnMaxButtonPressed() => SetAmountValue(Max);
    public void OnSellPressed() => Confirmed?.Invoke(current);

    protected override void Enter(object? kept)
    {
        itemInfo.Show(Item, Owned);
        control.Max = Max;
        control.Changed += value => SetAmountValue((int)value);
        SetAmountValue(Math.Min(1, Max));
    }

    void SetAmountValue(int amount)
    {
        current = amount;
        currentAmount.Text = Common.ToCommaString(amount);
        price.Text = Common.ToCommaString((long)amount * (Item.SellPriceItemNum ?? 0));
        control.Value = amount;
        minusButton.Interactable = sellButton.Interactable = amount > 0;
        plusButton.Interactable = maxButton.Interactable = amount < Max;
    }
}
