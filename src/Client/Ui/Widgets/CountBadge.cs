using System.Globalization;

namespace Vorsk.Client;

/// <summary>Tells how many things wait, and hides without any.</summary>
public sealed class CountBadge : InterfaceComponent
{
    [Child] readonly Label text = null!;

    public void Show(int count)
    {
        Object.ActiveSelf = count > 0;
        text.Text = count.ToString(CultureInfo.InvariantCulture);
    }
}
