using System.Globalization;

namespace Vorsk.Client;

/// <summary>Anything that can be won, bought or held: its picture, and how much of it.</summary>
public sealed class RewardTile : InterfaceComponent
{
    /// <summary>Of what has been taken already and has a tick.</summary>
    internal const float TakenAlpha = 0.45f;

    [Child("Icon")] readonly Image picture = null!;
    [Child(Optional = true)] readonly SceneObject? count = null;
    [Child("Count/Text", Optional = true)] readonly Label? number = null;

    /// <summary>Stands before the number.</summary>
    public string Mark { get; set; } = "x";

    /// <summary>The reward stands alone, so that money is shown as a heap.</summary>
    public bool Alone { get; set; }

    /// <param name="num">0 shows no number.</param>
    public void Show(long item, long num = 0)
    {
        if (Alone) UITextureManager.Instance.SetRewardSprite(picture, item);
        else UITextureManager.Instance.SetInventorySprite(picture, item.ToString(CultureInfo.InvariantCulture));
        if (count is null) return;
        count.ActiveSelf = num > 0;
        number!.Text = Mark + Common.ToCommaString(num);
    }
}
