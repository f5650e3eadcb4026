using AppStates;
using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Feeds a hero. Each piece that is chosen shows at once how far he will rise.</summary>
public sealed class CharacterEditExpUpUI : GamePage
{
    const float RunSeconds = 0.2f, RestSeconds = 0.15f, SameLevelSeconds = 0.35f;

    [Child("Sides/Before")] readonly HeroStepSide before = null!;
    [Child("Sides/After")] readonly HeroStepSide after = null!;
    [Child("Sides/Arrow")] readonly SceneObject arrow = null!;
    [Child] readonly Slider xpBar = null!;
    [Child("XpBar/Percentage")] readonly Label xpPercentage = null!;
    [Child] readonly UIListHandler statContent = null!;
    [Child] readonly UIListHandler materialContent = null!;
    [Child] readonly SceneObject noMaterialText = null!;
    [Child] readonly Button purchaseButton = null!;
    HeroMaster master = null!;
    UserHeroT hero = null!;
    List<Food> foods = [];
    Tween? running;
    int shownLevel;

    [NotAuthored] public CharacterEditUI Host { get; set; } = null!;

    public LevelPlan Plan { get; private set; } = null!;

    long Shards => App.Player.Held(master.ShardId ?? 0);

    /// <summary>Another number was chosen.</summary>
    public void OnChange()
    {
        materialContent.UpdateData(foods);
        purchaseButton.Interactable = !Plan.IsEmpty;
        ShowStats();
        MoveBar(Plan.Level);
    }

    public void ShowConfirm() => MessageBox.ShowYesNo(Text("#MBOX_HEADER_CONFIRM"), Question(), pressed =>
    {
        if (pressed == MessageBox.Buttons.Yes) Feed(new(master.Id, Plan.Chosen));
    });

    protected override void Enter(object? kept)
    {
        (master, hero, foods) = (Host.Master!, Host.Details!, Food.All());
        Plan = new(new HeroGrowth(App.Tables, master), hero, foods);
        noMaterialText.ActiveSelf = foods.TrueForAll(static food => food.Held == 0);
        before.ShowHero(master, hero.Level, hero.Rank, Shards);
        ShowLevel((int)hero.Level);
        ShowBar(new HeroGrowth(App.Tables, master).ShareAt(hero.Exp));
        ShowStats();
        materialContent.UpdateData(foods);
        purchaseButton.Interactable = false;
    }

    string Question()
    {
        string meal = string.Join(", ", Plan.Eaten.Select(static food => $"{food.Num}× {Text(food.Food.Name)}"));
        string question = Text("#MBOX_BODY_CONFIRM", Text(master.Name), meal);
        return Plan.Lost == 0 ? question : $"{question}\n{Text("#HERO_EXPERIENCE_LOST", Common.ToCommaString(Plan.Lost))}";
    }

    /// <summary>After a refusal the panel goes: what it shows is out of date.</summary>
    void Feed(HeroLevel meal) => Ask(meal, OnResponse, code =>
    {
        DefaultCallback.HandleError(meal, code, Close);
        return true;
    });

    void OnResponse(ResponseHeroLevelT answer)
    {
        long before = hero.Level;
        Heroes.Instance.Improve(hero.Id, fed => (fed.Level, fed.Exp) = (answer.Level, answer.Exp));
        if (answer.Level > before) Host.Celebrate(new(master, "levelup", before, answer.Level));
        Close();
    }

    void ShowStats()
    {
        var stats = HeroValues.Names.Zip(HeroValues.Of(master, hero.Level, hero.Rank).All,
            HeroValues.Of(master, Plan.Level, hero.Rank).All);
        statContent.UpdateData([.. stats.Select(static row => new StatChange(row.First, row.Second, row.Third))]);
    }

    /// <summary>The bar runs to its end, and from the other one to its place, when the level changes.</summary>
    void MoveBar(int level)
    {
        running?.Stop();
        if (level == shownLevel && !Plan.IsFull)
        {
            running = Object.Tween(xpBar.Value, Plan.Share, SameLevelSeconds, ShowBar);
            return;
        }
        float end = level >= shownLevel ? 1 : 0;
        running = Object.Tween(xpBar.Value, end, RunSeconds, ShowBar).OnDone(() =>
        {
            ShowLevel(level);
            running = Object.Tween(1 - end, Plan.Share, RestSeconds, ShowBar);
        });
    }

    void ShowBar(float share)
    {
        xpBar.Value = share;
        xpPercentage.Text = string.Create(LocalizationManager.NumberForm, $"{100 * share:0.0}%");
    }

    void ShowLevel(int level)
    {
        shownLevel = level;
        after.Object.ActiveSelf = arrow.ActiveSelf = level != hero.Level;
        after.ShowHero(master, level, hero.Rank, Shards);
        after.MoveLevel();
    }

    static string Text(string key, params object[] values) => LocalizationManager.Instance.GetString(key, values);
}
