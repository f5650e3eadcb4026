using System.Numerics;
using AppStates;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Store;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>The shop: deals and crates, then diamonds, gold and energy, then supplies.</summary>
public sealed class ShopUI : GameScreen, IShopCounter
{
    const float ScrollSeconds = 0.25f;

    /// <summary>Products that are never shown.</summary>
    static readonly long[] Hidden = [1991001, 1991002];

    [Child] readonly ToggleGroup controller = null!;
    [Child] readonly ScrollView resourceScroll = null!;
    [Child] readonly RectTransform quartzHeader = null!;
    [Child] readonly RectTransform creditsHeader = null!;
    [Child] readonly RectTransform energyHeader = null!;
    [Child] readonly UIListHandler featured = null!;
    [Child] readonly UIListHandler heroCratesPanel = null!;
    [Child] readonly UIListHandler dailyPackPanel = null!;
    [Child] readonly UIListHandler packPanel = null!;
    [Child] readonly UIListHandler creditsPanel = null!;
    [Child] readonly UIListHandler energyPanel = null!;
    [Child] readonly UIListHandler consumablePanel = null!;
    IReadOnlyList<ShopItemT> items = [];
    readonly GachaTemplates gacha = new();
    Routine? purchase;

    /// <summary>What is shown first. A shop that is open already turns to it.</summary>
    public ShopTarget Target
    {
        get;
        set
        {
            field = value;
            if (items.Count > 0) ShowTarget();
        }
    } = ShopTarget.Start;

    /// <summary>While a lesson runs, the shop has nothing but this crate; null otherwise.</summary>
    static long? LessonCrate => TutorialHelper.IsInTutorial() ? TutorialManager.Instance!.Config.ShopID : null;

    public void Review(ShopItemT item)
    {
        purchase?.Stop();
        purchase = Run(new Purchase(this, item, gacha).Main());
    }

    protected override void Enter(object? kept)
    {
        App.Analytics.TrackEvent("opened", "Shop", new Dictionary<string, object?>());
        foreach (var tab in controller.Toggles) tab.Changed += isOn => { if (isOn) OpenTab(tab); };
        IAPManager.Instance.OnRequestProductSuccess += ShowPrices;
        Run(gacha.Load());
        GetStore();
    }

    protected override object? Leave()
    {
        IAPManager.Instance.OnRequestProductSuccess -= ShowPrices;
        return null;
    }

    /// <summary>Asks what there is now.</summary>
    internal void GetStore()
    {
        var question = new ShopList();
        Ask(question, answer =>
        {
            bool isFirst = items.Count == 0;
            items = [.. (answer.ShopItemList ?? [])
                .Where(item => item is not null && !Hidden.Contains(item.ShopId) && BelongsToLesson(item))];
            if (items.Count == 0) CheckLesson();
            if (isFirst) ShowTarget();
            else FillTab();
            if (LessonCrate is null)
                IAPManager.Instance.SetProducts([.. items.Select(static item => item.ProductId)
                    .Where(Payment.IsSoldInStore).Distinct()]);
        }, code => LessonCrate is not null && OfferRetry(question, code));
    }

    /// <summary>No lesson lets the player leave an empty shop.</summary>
    bool OfferRetry(ShopList question, NETWORKCONSTANTS code)
    {
        if (!DefaultCallback.OnStandardMetaServerError(question, code))
            DefaultCallback.OfferRetry("#MBOX_HEADER_ERROR",
                Text("#MBOX_MSG_ERROR", Text(DefaultCallback.ErrorCodeToLocalizationKey(code))), GetStore);
        return true;
    }

    static bool BelongsToLesson(ShopItemT item) =>
        LessonCrate is { } crate ? item.ShopId == crate && item.IsBuy : item.SubHeaderId != (int)SubHeader.TutorialGacha;

    /// <summary>A player who has the lesson's crate already is told so, and the lesson goes on.</summary>
    void CheckLesson()
    {
        if (LessonCrate is null || !App.Tutor.IsInStep(nameof(TutorialComponents.GACHA_BOX_SELECT_SHOP_ITEM))) return;
        MessageBox.ShowErrorOk(Text("#MBOX_HEADER_NOTICE"), Text("#MBOX_MSG_GACHAALREADYCLAIMED"),
            _ => EventSystem.Instance?.Broadcast(ConstEvents.Gacha_AlreadyPurchased, this));
        Manager.HideAllPagesByLayer(CoreUI.Layers.Tutorial);
    }

    void ShowTarget()
    {
        var tab = controller.Toggles[LessonCrate is null ? (int)Target.Tab : 0];
        if (tab.IsOn) OpenTab(tab);
        else tab.IsOn = true;
        if (Target.Tab == TabbedPanels.Resources) this.After(0.1f, ScrollToSection);
    }

    void ShowPrices(IReadOnlyList<StoreProduct> products)
    {
        foreach (var product in products)
            if (product.Type == StoreProductType.NON_CONSUMABLE)
                Log.Warning($"The store sells {product.Id} only once, so the shop doesn't show it.");
        FillTab();
    }

    void OpenTab(Toggle tab)
    {
        FillTab();
        List<ShopUIItem> cards = [];
        tab.Shows!.GetAll(cards);
        cards.SpringIn();
    }

    /// <summary>Only the open tab is filled, so that its pictures come first.</summary>
    void FillTab()
    {
        switch ((TabbedPanels)controller.Toggles.ToList().FindIndex(static tab => tab.IsOn))
        {
            case TabbedPanels.Featured:
                Fill(featured, ShopSection.Deals);
                Fill(heroCratesPanel, ShopSection.Crates);
                break;
            case TabbedPanels.Resources:
                Fill(dailyPackPanel, ShopSection.DailyPacks);
                Fill(packPanel, ShopSection.Packs);
                Fill(creditsPanel, ShopSection.Gold);
                Fill(energyPanel, ShopSection.Energy);
                break;
            case TabbedPanels.Consumables:
                Fill(consumablePanel, ShopSection.Supplies);
                break;
        }
    }

    /// <summary>What is sold out leaves its room to others.</summary>
    void Fill(UIListHandler list, ShopSection section)
    {
        ShopItemT[] shown = [.. items.Where(item => ShopSections.Of(item) == section && !IsSoldOnce(item))];
        list.Object.ActiveSelf = shown.Length > 0;
        list.UpdateData(shown);
    }

    static bool IsSoldOnce(ShopItemT item) =>
        IAPManager.Instance.Products.GetValueOrDefault(item.ProductId ?? "") is { Type: StoreProductType.NON_CONSUMABLE };

    void ScrollToSection()
    {
        var header = Target.Section switch
        {
            SubHeader.Quartz => quartzHeader,
            SubHeader.Gold => creditsHeader,
            SubHeader.Energy => energyHeader,
            _ => null,
        };
        if (header is null) return;
        float hidden = resourceScroll.Content!.Height - resourceScroll.Rect.Height;
        if (hidden <= 0) return;
        var top = resourceScroll.Content.FromScreen(header.ToScreen(new Vector2(0, header.Rect.MaxY)));
        float above = resourceScroll.Content.Rect.MaxY - top.Y;
        float from = resourceScroll.NormalizedPosition.Y, to = 1 - Math.Clamp(above / hidden, 0, 1);
        Object.Tween(from, to, ScrollSeconds, at => resourceScroll.NormalizedPosition = new(0, at)).With(Ease.OutCubic);
    }
}
