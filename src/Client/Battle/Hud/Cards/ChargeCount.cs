using System.Globalization;

namespace Vorsk.Client;

/// <summary>The charges that are left, and how far the next one is.</summary>
public sealed class ChargeCount : InterfaceComponent
{
    [Child] readonly Label count = null!;
    [Child] readonly Image refill = null!;
    uint shown = uint.MaxValue;

    /// <param name="next">1 when the next charge is there, or none is missing.</param>
    public void Show(uint charges, float next)
    {
        refill.FillAmount = next;
        if (charges == shown) return;
        shown = charges;
        count.Text = charges.ToString(CultureInfo.InvariantCulture);
    }
}
