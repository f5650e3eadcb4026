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

    protected override void Fill()
    {
        string skill = Mod.GroupId.ToString(CultureInfo.InvariantCulture);
        var texts = SkillTexts.Load(Scene.Templates);
        Show(Text(Heading), HeroCosts.NextModLevel(App.Tables, Mod, Level) ?? Cost.Nothing,
            side => ShowSign(side, Level), side => ShowSign(side, Level + 1), [],
            Mod.ActionId is not { } action ? ""
                : Level == 0 ? texts.GetSkillDescription((uint)action, 0) : texts.GetSkillStep((uint)action, Level - 1));

        void ShowSign(HeroStepSide side, int level) =>
            side.ShowSign(image => UITextureManager.Instance.SetSkillSprite(image, skill),
                HeroPortrait.SpriteOf("skill", Host.Master!), level);
    }

    protected override void Purchase() => Ask(Request, _ =>
    {
        Heroes.Instance.Refresh(Hero.Id);
        whenDone();
        Close();
    });
}

public sealed class SkillUpgradePopUp : SkillStepPopup
{
    protected override string Heading => Mod.ModName;
    protected override Message<byte[]> Request => new UpgradeSkill(Mod.Id, 1);
}

public sealed class UnlockSkillModPopUp : SkillStepPopup
{
    protected override string Heading => Mod.Name;
    protected override Message<byte[]> Request => new UnlockSkill(Mod.GroupId, Mod.Id);
}
