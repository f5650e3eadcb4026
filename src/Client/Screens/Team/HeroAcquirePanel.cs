using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A hero whom the player lacks: what he can do at first, and how many of his shards there are.</summary>
public sealed class HeroAcquirePanel : GamePage
{
    const int Stage = 1;

    [Child("Panel/Plate/Title")] readonly Label title = null!;
    [Child("Show/Ground")] readonly Image ground = null!;
    [Child("Show/HeroName")] readonly Label heroName = null!;
    [Child("Show/Icon")] readonly SpriteSheetImage icon = null!;
    [Child("Show/Level")] readonly Label level = null!;
    [Child("Show/Stars")] readonly RankStars stars = null!;
    [Child("Show/Stage")] readonly HeroStage stage = null!;
    [Child("Show/Shards")] readonly RewardTile shards = null!;
    [Child("Show/CurrentInventory")] readonly Label currentInventory = null!;
    [Child("Show/Slider")] readonly Slider slider = null!;
    [Child] readonly UIListHandler stats = null!;
    [Child("Buttons/AcquireButton")] readonly Button acquireButton = null!;

    [NotAuthored] public HeroMaster Hero { get; set; } = null!;

    public void OnAcquire()
    {
        EventSystem.Instance?.Broadcast(ConstEvents.TeamManagement_HeroAcquire, this, Hero.Id);
        // Who is asked in a lesson is there already.
        if (TutorialHelper.IsInTutorial()) Welcome(Heroes.Instance.FindSummary(Hero.Id));
        else Ask(new HeroAcquire(Hero.Id), answer => Welcome(answer.UserHero is { } hero
            ? new() { Id = hero.Id, Level = hero.Level, Exp = hero.Exp, Rank = hero.Rank } : null));
    }

    public void OpenItemLocator() => GetMore.ShowItemLocator(Hero.ShardId ?? 0);

    protected override void Enter(object? kept)
    {
        ground.Sprite = HeroPortrait.SpriteOf("reveal", Hero);
        heroName.Text = LocalizationManager.Instance.GetString(Hero.Name);
        icon.SetClassIcon(Hero.Type);
        level.Text = LocalizationManager.Text("#CHAREDIT_LEVEL", 1);
        stars.Show(1);
        stage.AttachHeroModelMain(Hero.Id, Stage);
        shards.Show(Hero.ShardId ?? 0);
        var values = HeroValues.Of(Hero, 1, 1).All;
        stats.UpdateData([.. HeroValues.Names.Zip(values, static (name, value) => new StatChange(name, value))]);
        App.Player.ProcessInventoryChange += ShowShards;
        ShowShards();
    }

    protected override object? Leave()
    {
        App.Player.ProcessInventoryChange -= ShowShards;
        return null;
    }

    void Welcome(UserHeroSummaryT? joined)
    {
        // His card must be that of an own hero by the next press, however slow the server is.
        if (joined is not null) Heroes.Instance.Add(joined);
        Heroes.Instance.Refresh(Hero.Id);
        CoreUI.Show<HeroAcquirePopUpUI>(page => page.Hero = Hero);
        Close();
    }

    void ShowShards()
    {
        var cost = HeroCosts.Recruit(App.Tables, Hero);
        bool isLesson = TutorialHelper.IsInTutorial();
        long needed = cost.Materials.FirstOrDefault().Number, held = isLesson ? needed : App.Player.Held(Hero.ShardId ?? 0);
        currentInventory.Text = CostView.Amount(held, needed);
        slider.Value = needed == 0 ? 1 : (float)held / needed;
        acquireButton.Interactable = isLesson || App.Player.CanPay(cost, 0);
        // He is still new while the page fades, when his shards are gone.
        if (acquireButton.Interactable) title.Key = "#HERO_NEW";
    }
}
