using System.Globalization;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// A hero of the data: his face in the colours of his class, with what the template has room for: class, level and stars.
/// </summary>
public sealed class HeroPortrait : InterfaceComponent
{
    static readonly string[] ClassNames = ["strength", "speed", "wisdom", "balanced"];

    [Child("Window/Portrait")] readonly Image portrait = null!;
    [Child("Class", Optional = true)] readonly Image? classIcon = null;
    [Child(Optional = true)] readonly Label? level = null;
    [Child(Optional = true)] readonly RankStars? stars = null;

    /// <summary>How the names of its frames begin, as in card-strength.</summary>
    public string Frame { get; set; } = "face";

    /// <summary>One that the player has.</summary>
    public void Show(HeroMaster hero, int rank, int heroLevel)
    {
        Show(hero, "");
        level?.Text = heroLevel > 0 ? heroLevel.ToString(CultureInfo.InvariantCulture) : "";
        stars?.Show(rank);
    }

    /// <summary>One that the player lacks.</summary>
    public void ShowMissing(HeroMaster hero)
    {
        Show(hero, "locked");
        level?.Text = "";
        stars?.Show(0);
    }

    /// <summary>A picture that there is in the colours of each class.</summary>
    public static Sprite? SpriteOf(string picture, HeroMaster hero) =>
        Interface.Current.Sprites.Find($"{picture}-{ClassOf(hero)}");

    static string ClassOf(HeroMaster hero) => ClassNames[hero.Type is >= 1 and <= 3 ? hero.Type - 1 : 3];

    void Show(HeroMaster hero, string frame)
    {
        string heroClass = ClassOf(hero);
        Get<Image>()!.Sprite = Interface.Sprites.Find($"{Frame}-{(frame.Length > 0 ? frame : heroClass)}");
        classIcon?.Sprite = Interface.Sprites.Find($"class-{heroClass}");
        portrait.Grey = frame.Length > 0;
        UITextureManager.Instance.SetHeroSprite(portrait, (hero.HeroBundleId ?? 0).ToString(CultureInfo.InvariantCulture));
    }
}
