using System.Globalization;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Improves a way to use a skill by a level, or has the hero learn it.</summary>
public abstract class SkillStepPopup : HeroStepPopup
{
    Action whenDone = null!;

    protected HeroSkillMaster Mod { get; private set; } = null!;
    protected int Level { get; private set; }

    public void Begin(CharacterEditUI host, HeroSkillMaster mod, int level, Action done)
    {
        Open(host);
        (Mod, Level, whenDone) = (mod, level, done);
    }

    protected abstract Message<byte[]> Request { get; }

    protected abstract string Heading { get; }

    /// <summary>What lies under the sign, as on the hero's page.</summary>
    protected abstract string Ground { get; }

    protected abstract void ShowSign(Image image);

    protected override void Fill()
    {
        var texts = SkillTexts.Load(Scene.Templates);
        var tile = HeroPortrait.SpriteOf(Ground, Host.Master!);
        Show(Text(Heading), HeroCosts.NextModLevel(App.Tables, Mod, Level) ?? Cost.Nothing,
            side => side.ShowSign(ShowSign, tile, Level), side => side.ShowSign(ShowSign, tile, Level + 1), [],
            Mod.ActionId is not { } action ? ""
                : Level == 0 ? texts.GetSkillDescription((uint)action, 0) : texts.GetSkillStep((uint)action, Level - 1));
    }

    protected override void Purchase() => Ask(Request, _ =>
    {
        Heroes.Instance.Improve(Hero.Id, hero => HeroSteps.SkillsOf(hero).SelectMany(static skill => skill?.ModList ?? [])
            .First(mod => mod.Id == Mod.Id).Level = Level + 1);
        whenDone();
        Close();
    });
}

public sealed class SkillUpgradePopUp : SkillStepPopup
{
    protected override string Heading => Mod.ModName;
    protected override string Ground => "skill";

    protected override void ShowSign(Image image) =>
        UITextureManager.Instance.SetSkillSprite(image, Mod.GroupId.ToString(CultureInfo.InvariantCulture));

    protected override Message<byte[]> Request => new UpgradeSkill(Mod.Id, 1);
}

public sealed class UnlockSkillModPopUp : SkillStepPopup
{
    protected override string Heading => Mod.Name;

    /// <summary>The hero knows the skill already: only its way is new.</summary>
    protected override string Ground => "way";

    protected override void ShowSign(Image image) => UITextureManager.Instance.SetModSprite(image, Mod.ModName);

    protected override Message<byte[]> Request => new UnlockSkill(Mod.GroupId, Mod.Id);
}
