using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// Presents what a crate gave: one reward each time the page is shown, and after the last one all of them as cards.
/// </summary>
public sealed class HeroObtainedUI : GamePage
{
    [Child] readonly HeroReveal obtainRoot = null!;
    [Child] readonly SceneObject okBtn = null!;
    [Child] readonly SceneObject nextBtn = null!;
    [Child("NextBtn/Place")] readonly Label place = null!;
    [Child] readonly SceneObject recapRoot = null!;
    [Child("RecapRoot/Panel/Plate/Title")] readonly Label recapTitle = null!;
    [Child] readonly UIListHandler recapContainer = null!;
    [Child] readonly PurchaseButton recapBuyBtn = null!;

    /// <summary>How the player goes on.</summary>
    public enum Ends
    {
        None,

        /// <summary>He wants to see the next reward.</summary>
        Next,

        /// <summary>He has seen all, and wants the same crate again. Whoever sells it takes the page away.</summary>
        Again,

        /// <summary>He has seen all.</summary>
        Finished,
    }

    [NotAuthored] public CrateOpening Opening { get; set; } = null!;

    public Ends End { get; private set; }

    public void OnClickOkButton() => OpenRecapPopup();
    public void OnClickNextButton() => Leave(Ends.Next);
    public void OnClickRecapBuyButton() => End = Ends.Again;
    public void OnClickRecapCancelButton() => Leave(Ends.Finished);

    /// <summary>The back key does what the page's one way on does.</summary>
    public override bool Back()
    {
        if (recapRoot.ActiveSelf) OnClickRecapCancelButton();
        else if (nextBtn.ActiveSelf) OnClickNextButton();
        else OpenRecapPopup();
        return true;
    }

    protected override void Enter(object? kept)
    {
        CrateHero? hero = null;
        // What the tables don't know can't be presented.
        while (!Opening.IsSkipped && Opening.Index < Opening.Rewards.Count
            && (hero = CrateHero.Of(Opening.Rewards[Opening.Index])) is null)
            Opening = Opening with { Index = Opening.Index + 1 };
        if (hero is null) OpenRecapPopup();
        else ShowReward(hero);
    }

    void ShowReward(CrateHero hero)
    {
        bool isLast = Opening.Index == Opening.Rewards.Count - 1;
        recapRoot.ActiveSelf = false;
        (okBtn.ActiveSelf, nextBtn.ActiveSelf) = (isLast, !isLast);
        place.Text = $"{Opening.Index + 1}/{Opening.Rewards.Count}";
        obtainRoot.Show(hero.Hero, hero.Stars, hero.IsShard ? hero.Num : 0);
        AudioManager.Instance.PlayUIEffect(
            hero.IsShard ? UIAudioCollection.SHARD_TAP : UIAudioCollection.SHARD_TAP_NEW_ITEM);
    }

    /// <summary>Who opens a free crate, or is in a lesson, can only close.</summary>
    void OpenRecapPopup()
    {
        obtainRoot.Object.ActiveSelf = false;
        recapRoot.ActiveSelf = true;
        recapTitle.Text = Text(Opening.Item.Name);
        recapContainer.UpdateData(CrateHero.All(Opening.Rewards));
        recapBuyBtn.Object.ActiveSelf = Opening.Item.CostAmount != 0 && !TutorialHelper.IsInTutorial();
        recapBuyBtn.Show(Opening.Item);
    }

    void Leave(Ends end)
    {
        End = end;
        Close();
    }
}
