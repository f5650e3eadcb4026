using System.Globalization;
using Tamrel.Vorsk.GameData.Model;

namespace Core.UI;

/// <summary>An item that a developer names by its id or by how its name begins, and how many of it he wants.</summary>
public sealed class WantedItem : InterfaceComponent
{
    [Child("Id")] readonly TextField idField = null!;
    [Child("Number")] readonly TextField numberField = null!;
    [Child("Found")] readonly Label foundName = null!;

    /// <summary>0 if nothing is called so.</summary>
    public long ItemId =>
        long.TryParse(idField.Text, CultureInfo.InvariantCulture, out long id) ? id : Find(idField.Text.Trim())?.Id ?? 0;

    /// <summary>What is no number counts as 0.</summary>
    public int Num => int.TryParse(numberField.Text, CultureInfo.InvariantCulture, out int num) ? num : 0;

    protected override void Created() =>
        idField.Changed += _ => foundName.Text = App.Tables.GetItemMaster(ItemId) is { } item ? ItemTexts.NameOf(item.Id) : "";

    static ItemMaster? Find(string name) => name.Length == 0 ? null : App.Tables.Of<ItemMaster>()
        .FirstOrDefault(item => ItemTexts.NameOf(item.Id).StartsWith(name, StringComparison.CurrentCultureIgnoreCase));
}
