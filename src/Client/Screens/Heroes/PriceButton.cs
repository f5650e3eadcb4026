using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// A button that costs something. While something is missing it looks as if it were off, but a press tells what it is. What costs
/// no gold only says what it does.
/// </summary>
public sealed class PriceButton : InterfaceComponent
{
    [Child] readonly SceneObject coin = null!;
    [Child] readonly Label price = null!;
    Sprite? bright;

    public Color BrightText { get; set; }
    public Color DimmedText { get; set; }

    /// <summary>Of a price that is more than the player has.</summary>
    public Color LackText { get; set; }

    public Sprite? Dimmed { get; set; }

    public void Show(Cost cost, long heroLevel)
    {
        bright ??= Get<Image>()!.Sprite;
        bool canPay = App.Player.CanPay(cost, heroLevel);
        Get<Image>()!.Sprite = canPay ? bright : Dimmed;
        foreach (var child in Object.Children) child.Get<Label>()?.Color = canPay ? BrightText : DimmedText;
        coin.ActiveSelf = price.Object.ActiveSelf = cost.Gold > 0;
        price.Text = Common.ToCommaString(cost.Gold);
        if (App.Player.Gold < cost.Gold) price.Color = LackText;
    }
}
