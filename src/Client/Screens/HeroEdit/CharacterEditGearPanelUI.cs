using System.Globalization;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>The hero's four pieces of gear, and what the chosen one gives and needs.</summary>
public sealed class CharacterEditGearPanelUI : HeroTab
{
    [Child("InfoPanel/GearName")] readonly Label gearName = null!;
    [Child("InfoPanel/GearLevel")] readonly Label gearLevel = null!;
    [Child("InfoPanel/StatPanel")] readonly UIListHandler statPanel = null!;

    /// <summary>Stands in place of the values of gear that was never improved.</summary>
    [Child("InfoPanel/Plain")] readonly SceneObject plain = null!;
    [Child("InfoPanel/NextLevel")] readonly Label nextLevel = null!;
    [Child("InfoPanel/UpgradeLevel")] readonly Label upgradeLevel = null!;
    [Child("InfoPanel/Materials")] readonly UIListHandler materials = null!;
    [Child("InfoPanel/GearUpgradeButton")] readonly PriceButton gearUpgradeButton = null!;
    int selected;

    /// <summary>Weapon, head, body and legs.</summary>
    public List<HeroSlot> Slots { get; set; } = [];

    public void OnUpgradeGear()
    {
        EventSystem.Instance?.Broadcast(ConstEvents.GearUpgrade_Upgrade, this);
        CoreUI.Show<GearUpgradePopUp>(popup => popup.Begin(Page, Gear, OnUpgraded));
    }

    HeroGearT Gear => HeroSteps.GearOf(Hero)[selected]!;

    protected override void Created()
    {
        for (int i = 0; i < Slots.Count; i++)
        {
            int place = i;
            Slots[i].Pressed += () =>
            {
                selected = place;
                Show();
            };
        }
    }

    protected override void Show()
    {
        var gear = HeroSteps.GearOf(Hero);
        if (gear[selected] is null) return;
        for (int i = 0; i < Slots.Count; i++)
        {
            if (gear[i] is not { } piece) continue;
            Slots[i].Picture.Sprite = UITextureManager.Instance.GetGearSprite(piece.Id.ToString(CultureInfo.InvariantCulture));
            Slots[i].Show(piece.Id, i == selected, HeroSteps.CanImprove(Hero, piece));
        }
        UpdateGearInformation(Gear);
    }

    void UpdateGearInformation(HeroGearT gear)
    {
        gearName.Text = Text(App.Tables.Of<HeroGearMaster>().Find(gear.Id)?.Name ?? "");
        gearLevel.Text = Text("#LEVEL_SHORT", $"{gear.Level}/{HeroCosts.MaxGearLevel}");
        statPanel.UpdateData([.. GearBonus.Of(gear.Id, gear.Level)
            .Select(static bonus => new StatChange(bonus.Name, bonus.Value, Sign: "+"))]);
        plain.ActiveSelf = gear.Level == 0;
        var cost = HeroCosts.NextGearLevel(App.Tables, gear.Id, gear.Level);
        nextLevel.Text = cost is null ? "" : Text("#GEAR_FOR_LEVEL", gear.Level + 1);
        upgradeLevel.Text = CostView.LevelNeeded(cost?.HeroLevel ?? 0, Hero.Level);
        materials.UpdateData(cost?.Materials.ToList() ?? []);
        gearUpgradeButton.Object.ActiveSelf = cost is not null;
        if (cost is not null) gearUpgradeButton.Show(cost, Hero.Level);
        if (gear.Level > 0) EventSystem.Instance?.Broadcast(ConstEvents.GearUpgrade_AlreadyUpgraded, this,
            (int)gear.Id, gear.Level);
    }

    void OnUpgraded()
    {
        Slots[selected].Glow();
        EventSystem.Instance?.Broadcast(ConstEvents.GearUpgrade_AnimationFinish, this);
    }
}
