using System.Globalization;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>The hero's four skills, and the ways in which the chosen one can be used.</summary>
public sealed class CharacterEditSkillPanelUI : HeroTab
{
    [Child("InfoPanel/SkillName")] readonly Label skillName = null!;
    [Child("InfoPanel/Way/ModName")] readonly Label modName = null!;
    [Child("InfoPanel/Way/ModLevel")] readonly Label modLevel = null!;
    [Child("InfoPanel/SkillDescription")] readonly Label skillDescription = null!;
    [Child("InfoPanel/LockMessage")] readonly Label lockMessage = null!;
    [Child("InfoPanel/Buttons/EquipButton")] readonly Button equipButton = null!;
    [Child("InfoPanel/Buttons/UnlockButton")] readonly PriceButton unlockButton = null!;
    [Child("InfoPanel/Buttons/UpgradeButton")] readonly PriceButton upgradeButton = null!;
    SkillTexts texts = null!;
    int selected;

    /// <summary>None of this skill's ways for the one that the hero uses.</summary>
    long selectedMod;

    public List<HeroSlot> Skills { get; set; } = [];
    public List<HeroSlot> Mods { get; set; } = [];

    public void OnUnlockSkill() => CoreUI.Show<UnlockSkillModPopUp>(popup => popup.Begin(Page, Mod, 0, Skills[selected].Glow));

    public void OnUpgradeSkill() =>
        CoreUI.Show<SkillUpgradePopUp>(popup => popup.Begin(Page, Mod, LevelOf(Mod.Id), Skills[selected].Glow));

    public void OnEquipMod()
    {
        var (hero, skill, mod) = (Hero.Id, Skill.Id, Mod);
        MessageBox.ShowYesNo(Text("#MBOX_EQUIPSKILL_TITLE"), Text("#MBOX_EQUIPSKILL_DESCRIPTION", Text(mod.ModName)), pressed =>
        {
            if (pressed == MessageBox.Buttons.Yes)
                Page.Request(new EquipSkill(hero, skill, mod.Id), _ => Heroes.Instance.Refresh(hero));
        });
    }

    HeroSkillT Skill => HeroSteps.SkillsOf(Hero)[selected]!;

    IReadOnlyList<HeroSkillMaster> Ways => [.. App.Tables.Of<HeroSkillMaster>().Group(Skill.Id).Take(Mods.Count)];

    /// <summary>The way that is explained.</summary>
    HeroSkillMaster Mod => Find(selectedMod) ?? Find(Skill.ModId) ?? Ways[0];

    protected override void Created()
    {
        texts = SkillTexts.Load(Scene.Templates);
        for (int i = 0; i < Skills.Count; i++)
        {
            int place = i;
            Skills[i].Pressed += () =>
            {
                (selected, selectedMod) = (place, 0);
                Show();
            };
        }
        foreach (var mod in Mods)
            mod.Pressed += () =>
            {
                selectedMod = mod.ItemID;
                Show();
            };
    }

    /// <summary>Whoever comes back begins with the first skill.</summary>
    protected override void Activated()
    {
        (selected, selectedMod) = (0, 0);
        base.Activated();
    }

    protected override void Show()
    {
        var skills = HeroSteps.SkillsOf(Hero);
        for (int i = 0; i < Skills.Count; i++)
        {
            if (skills[i] is not { } skill) continue;
            UITextureManager.Instance.SetSkillSprite(Skills[i].Picture, skill.Id.ToString(CultureInfo.InvariantCulture));
            Skills[i].Get<Image>()!.Sprite = HeroPortrait.SpriteOf("skill", Master);
            Skills[i].Show(skill.Id, i == selected, HeroSteps.CanImprove(Hero, skill));
        }
        if (skills[selected] is null || Ways.Count == 0) return;
        UpdateSkillInformation();
        UpdateSkillDetailInformation(Mod);
    }

    void UpdateSkillInformation()
    {
        var (ways, chosen) = (Ways, Mod);
        long equipped = ways.Any(way => way.Id == Skill.ModId) ? Skill.ModId : ways[0].Id;
        skillName.Text = Text(ways[0].Name);
        for (int i = 0; i < Mods.Count; i++)
        {
            var way = ways.ElementAtOrDefault(i);
            Mods[i].Show(way?.Id ?? 0, way is not null && way == chosen,
                way is not null && HeroSteps.CanImprove(Hero, Skill.ModList?.Find(mod => mod.Id == way.Id)));
            Mods[i].ShowWay(way?.ModName, way?.Id == equipped, way is not null && LevelOf(way.Id) == 0);
            Mods[i].Get<Image>()!.Sprite = HeroPortrait.SpriteOf("way", Master);
            if (way is not null) UITextureManager.Instance.SetModSprite(Mods[i].Picture, way.ModName);
        }
    }

    /// <summary>One can learn the way, or improve and use it; or the hero must rise first.</summary>
    void UpdateSkillDetailInformation(HeroSkillMaster mod)
    {
        int level = LevelOf(mod.Id);
        modName.Text = Text(mod.ModName);
        modLevel.Text = level == 0 ? "" : Text("#LEVEL_SHORT", $"{level}/{HeroCosts.MaxModLevel}");
        if (mod.ActionId is { } action) skillDescription.Text = texts.GetSkillDescription((uint)action, Math.Max(0, level - 1));
        var cost = HeroCosts.NextModLevel(App.Tables, mod, level);
        bool isTooEarly = level == 0 && Hero.Level < mod.MinHeroLevel;
        lockMessage.Text = isTooEarly ? Text("#UNLOCKATHEROLEVEL", mod.MinHeroLevel) : "";
        equipButton.Object.ActiveSelf = level > 0;
        equipButton.Interactable = mod.Id != Skill.ModId;
        unlockButton.Object.ActiveSelf = level == 0;
        unlockButton.Get<Button>()!.Interactable = !isTooEarly;
        upgradeButton.Object.ActiveSelf = level > 0;
        upgradeButton.Get<Button>()!.Interactable = cost is not null;
        (level == 0 ? unlockButton : upgradeButton).Show(cost ?? Cost.Nothing, Hero.Level);
    }

    HeroSkillMaster? Find(long mod) => Ways.FirstOrDefault(way => way.Id == mod);

    int LevelOf(long mod) => Skill.ModList?.Find(known => known.Id == mod)?.Level ?? 0;
}
