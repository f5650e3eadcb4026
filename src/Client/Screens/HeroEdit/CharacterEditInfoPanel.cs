using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Who the hero is, how far he has come, and the ways up.</summary>
public sealed class CharacterEditInfoPanel : HeroTab
{
    [Child("About/ClassPanel/Name")] readonly Label className = null!;
    [Child("About/AlignmentPanel/Name")] readonly Label alignment = null!;
    [Child("About/GenderPanel/Name")] readonly Label gender = null!;
    [Child("About/XPPanel/Level")] readonly Label level = null!;
    [Child("About/XPPanel/Percent")] readonly Label percent = null!;
    [Child("About/XPPanel/LevelSlider")] readonly Slider levelSlider = null!;
    [Child("ShardPanel/ItemBtn/Shard")] readonly RewardTile shard = null!;
    [Child("ShardPanel/DataNum")] readonly Label dataNum = null!;
    [Child("ShardPanel/ShardBar")] readonly ShardBar shardBar = null!;
    [Child("ShardPanel/AllStars")] readonly SceneObject allStars = null!;
    [Child("NormalPanel/Panel1/Head/Title")] readonly Label dodgeName = null!;
    [Child("NormalPanel/Panel1/Description")] readonly Label dodgeDescription = null!;
    [Child("NormalPanel/Panel2/Head/Title")] readonly Label passiveName = null!;
    [Child("NormalPanel/Panel2/Description")] readonly Label passiveDescription = null!;
    [Child("NormalPanel/Panel1/Icon")] readonly Image dodgeGround = null!;
    [Child("NormalPanel/Panel2/Icon")] readonly Image passiveGround = null!;
    [Child("NormalPanel/Panel2/Icon/Picture")] readonly Image passiveIcon = null!;
    [Child("Buttons/RankUpButton")] readonly Button rankUpButton = null!;
    SkillTexts texts = null!;

    /// <summary>There is a further rank.</summary>
    bool CanRise => Hero.Rank < HeroGrowth.MaxRank;

    public void ShowItemLocator() => GetMore.ShowItemLocator(Master.ShardId ?? 0);

    public void OnRankUp() => CoreUI.Show<CharacterEditUIRankUpUI>(popup => popup.Begin(Page));

    public void ShowHeroLevelUpPanel()
    {
        if (Hero.Level >= new HeroGrowth(App.Tables, Master).MaxLevel((int)Hero.Rank))
            MessageBox.ShowOk(Text("#HERO_LEVEL_UP"), Text("#CHARACTEREDIT_MAXLEVELMSG"));
        else CoreUI.Show<CharacterEditExpUpUI>(panel => panel.Host = Page);
    }

    protected override void Created() => texts = SkillTexts.Load(Scene.Templates);

    protected override void Show()
    {
        className.Key = Master.Type switch { 2 => "#SPEED", 3 => "#WISDOM", 4 => "#BALANCED", _ => "#STRENGTH" };
        className.Color = Color.Lerp(UITextureManager.Instance.GetCharacterColorType(Master.Type).Frame, Color.White, 0.3f);
        alignment.Key = Master.Alignment switch { 2 => "#CHAREDIT_VILLIAN", 3 => "#CHAREDIT_NEUTRAL", _ => "#CHAREDIT_HERO" };
        gender.Key = Master.Gender switch { 2 => "#CHAREDIT_FEMALE", 3 => "#CHAREDIT_UNKNOWN", _ => "#CHAREDIT_MALE" };
        ShowProgress();
        uint record = (uint)(Master.HeroBundleId ?? 0);
        dodgeGround.Sprite = passiveGround.Sprite = HeroPortrait.SpriteOf("skill", Master);
        dodgeName.Key = Master.DodgeName;
        dodgeDescription.Text = texts.GetDodgeSkillDescription(record);
        passiveName.Key = Master.PassiveName;
        passiveDescription.Text = texts.GetPassiveSkillDescription(record);
        UITextureManager.Instance.SetSkillSprite(passiveIcon, $"{HeroValues.RecordOf(Master)?.PassiveActionId}");
    }

    void ShowProgress()
    {
        float share = new HeroGrowth(App.Tables, Master).ShareAt(Hero.Exp);
        level.Text = Text("#CHAREDIT_LEVEL", Hero.Level);
        levelSlider.Value = share;
        percent.Text = string.Create(LocalizationManager.NumberForm, $"{100 * share:0.0}%");
        long held = App.Player.Held(Master.ShardId ?? 0);
        long needed = HeroCosts.NextRankShards(App.Tables, Master, Hero.Rank);
        shard.Show(Master.ShardId ?? 0);
        dataNum.Text = CostView.Amount(held, needed);
        shardBar.Show(Master, held, needed);
        (shardBar.Object.ActiveSelf, allStars.ActiveSelf, rankUpButton.Interactable) = (CanRise, !CanRise, CanRise);
    }
}
