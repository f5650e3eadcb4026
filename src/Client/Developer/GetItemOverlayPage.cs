using System.Globalization;

namespace Core.UI;

/// <summary>Gives a developer the items that he names by their ids.</summary>
public sealed class GetItemOverlayPage : GamePage
{
    [Child] readonly SceneObject items = null!;

    public void OnGetItem()
    {
        var fields = new List<TextField>();
        items.GetAll(fields);
        var wanted = fields.Select(static field => field.Text).Chunk(2)
            .Select(static row => (Number<long>(row[0]), Number<int>(row[1])));
        Ask(new DebugAddItem([.. wanted]), _ => Ask(new GetInventory(), answer =>
        {
            App.Player.UpdateInventory(answer);
            Close();
        }));
    }

    /// <summary>What is no number counts as 0.</summary>
    static T Number<T>(string text)
        where T : struct, ISpanParsable<T> => T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : default;
}
