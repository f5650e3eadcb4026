using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// How many shards of a hero there are, and how many his next rank needs: in the colour of his class, and green once they are
/// enough.
/// </summary>
public sealed class ShardBar : InterfaceComponent
{
    [Child("Track/Fill")] readonly Image fill = null!;
    [Child(Optional = true)] readonly Label? num = null;

    public Sprite? Enough { get; set; }

    /// <param name="needed">0 for who has come all the way: then the shards are only counted.</param>
    public void Show(HeroMaster hero, long held, long needed)
    {
        Get<Slider>()!.Value = needed == 0 ? 1 : (float)held / needed;
        fill.Sprite = needed > 0 && held >= needed ? Enough : HeroPortrait.SpriteOf("fill", hero);
        num?.Text = needed == 0 ? Common.ToCommaString(held) : $"{Common.ToCommaString(held)}/{needed}";
    }
}
