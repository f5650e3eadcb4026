using System.Globalization;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Improves a piece of gear by a level.</summary>
public sealed class GearUpgradePopUp : HeroStepPopup
{
    HeroGearT gear = null!;
    Action whenDone = null!;

    public void Begin(CharacterEditUI host, HeroGearT piece, Action done)
    {
        Open(host);
        (gear, whenDone) = (piece, done);
    }

    protected override void Fill()
    {
        var sprite = UITextureManager.Instance.GetGearSprite(gear.Id.ToString(CultureInfo.InvariantCulture));
        var now = GearBonus.Of(gear.Id, gear.Level).ToDictionary(static bonus => bonus.Name, static bonus => bonus.Value);
        var stats = GearBonus.Of(gear.Id, gear.Level + 1)
            .Select(next => new StatChange(next.Name, now.GetValueOrDefault(next.Name), next.Value));
        Show(Text(App.Tables.Of<HeroGearMaster>().Find(gear.Id)?.Name ?? ""),
            HeroCosts.NextGearLevel(App.Tables, gear.Id, gear.Level) ?? Cost.Nothing,
            side => side.ShowPicture(image => image.Sprite = sprite, gear.Level),
            side => side.ShowPicture(image => image.Sprite = sprite, gear.Level + 1),
            [.. stats]);
    }

    protected override void Purchase()
    {
        EventSystem.Instance?.Broadcast(ConstEvents.GearUpgrade_UpgradeConfirm, this);
        int next = gear.Level + 1;
        Ask(new UpgradeGear(gear.Id, 1), _ =>
        {
            Heroes.Instance.Improve(Hero.Id, hero => HeroSteps.GearOf(hero).First(piece => piece?.Id == gear.Id)!.Level = next);
            whenDone();
            Close();
        }, _ =>
        {
            // What was refused may have happened already.
            Heroes.Instance.Refresh(Hero.Id);
            return false;
        });
    }

    protected override void Enter(object? kept)
    {
        base.Enter(kept);
        Heroes.Instance.RecordChanged += CloseIfImproved;
    }

    protected override object? Leave()
    {
        Heroes.Instance.RecordChanged -= CloseIfImproved;
        return base.Leave();
    }

    void CloseIfImproved(UserHeroT hero)
    {
        if (hero.Id == Hero.Id && HeroSteps.GearOf(hero).Any(piece => piece?.Id == gear.Id && piece.Level > gear.Level)) Close();
    }
}
