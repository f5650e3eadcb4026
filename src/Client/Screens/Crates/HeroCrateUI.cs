using System.Collections;
using System.Globalization;
using System.Numerics;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>A crate before it is bought: the heroes whom it can hold walk past one by one.</summary>
public sealed class HeroCrateUI : GamePage
{
    [Child] readonly ModelSlide modelSlide = null!;
    [Child] readonly SpriteSheetImage heroClass = null!;
    [Child] readonly Label heroName = null!;
    [Child] readonly Label heroDesc = null!;
    [Child] readonly Button preButton = null!;
    [Child] readonly Button nextButton = null!;
    [Child] readonly Image itemImg = null!;
    [Child] readonly Label itemNum = null!;
    [Child] readonly Label gachaDesc = null!;
    [Child] readonly PurchaseButton buyButton = null!;
    readonly List<HeroStage> places = [];
    List<CrateHero> heroes = [];
    int current;
    float width;

    /// <summary>A place in the row.</summary>
    public Template Place { get; set; } = null!;

    [NotAuthored] public CrateOffer Offer { get; set; } = null!;

    /// <summary>The player wants it, and the page has closed.</summary>
    public bool IsChosen { get; private set; }

    bool IsLoading => heroes.Count > 0 && places[current][1].IsLoading;

    public void OnClickNextHero()
    {
        if (current < heroes.Count - 1) Step(1);
        (preButton.Interactable, nextButton.Interactable) = (true, current + 1 != heroes.Count);
    }

    public void OnClickPreHero()
    {
        if (current > 0) Step(-1);
        (preButton.Interactable, nextButton.Interactable) = (current != 0, true);
    }

    public void OnClickEyeButton() => CoreUI.Show<HeroCrateDetailUI>(page => page.Heroes = heroes);

    public void OnClickBuyButton()
    {
        IsChosen = true;
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.CHEST_SELECTED);
        Close();
    }

    protected override void Enter(object? kept)
    {
        var item = Offer.Item;
        Object.Find("Panel/Plate/Title")!.Get<Label>()!.Text = Text(item.Name);
        UITextureManager.Instance.SetShopSprite(itemImg, item.ShopId.ToString(CultureInfo.InvariantCulture));
        itemNum.Text = item.LineupCount > 1 ? $"x{item.LineupCount}" : "";
        gachaDesc.Text = Text(App.Tables.GetShopMaster(item.ShopId)?.Description ?? "");
        buyButton.Show(item);
        heroes = Offer.Heroes;
        foreach (var _ in heroes) places.Add(Place.Create(modelSlide.Moving).Get<HeroStage>()!);
        modelSlide.NextWanted += OnClickNextHero;
        modelSlide.PreviousWanted += OnClickPreHero;
        modelSlide.EnableSlide(default, heroes.Count);
        preButton.Interactable = false;
        UpdateCharacterInfo();
    }

    protected override object? Leave()
    {
        modelSlide.DisableSlide();
        return null;
    }

    /// <summary>Who comes next stands to the left, so that the row follows the finger.</summary>
    protected override void Update()
    {
        if (modelSlide.Rect.Width == width) return;
        width = modelSlide.Rect.Width;
        modelSlide.Resize(new Vector3(width, 0, 0));
        for (int i = 0; i < places.Count; i++) (places[i].Rect.AnchorMin, places[i].Rect.AnchorMax) = (new(-i, 0), new(1 - i, 1));
    }

    void Step(int by)
    {
        current += by;
        UpdateCharacterInfo();
        Run(MoveRow(by));
    }

    /// <summary>The row waits for the hero.</summary>
    IEnumerator MoveRow(int by)
    {
        while (IsLoading) yield return null;
        if (by > 0) modelSlide.SwipeRight();
        else modelSlide.SwipeLeft();
    }

    /// <summary>Only the hero who is shown and those beside him are there.</summary>
    void UpdateCharacterInfo()
    {
        for (int i = 0; i < places.Count; i++) places[i].Object.ActiveSelf = Math.Abs(i - current) <= 1;
        if (heroes.Count == 0) return;
        var hero = heroes[current].Hero;
        heroClass.SetClassIcon(hero.Type);
        heroName.Text = Text(hero.Name);
        heroDesc.Text = Text(App.Tables.Of<IpMaster>().Find(hero.Ip)?.Name ?? "");
        places[current].AwaitHero(hero.Id);
    }
}
