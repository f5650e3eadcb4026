using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Cards that stand one behind the other like those of a wheel seen from the side. A drag, the mouse wheel or a press on a card
/// turns it; a press while it turns goes on from there.
/// </summary>
public sealed class CarousellController : InterfaceComponent, IBeginDrag, IDrag, IEndDrag, IWheel
{
    const float TurnSeconds = 0.45f;

    /// <summary>How near to the front each place is.</summary>
    static readonly int[] depths = [2, 1, 0, 0, 1];

    readonly List<CarousellCard> cards = [];
    float position;
    int stage, drawnFor = -1;
    Tween? turning;

    /// <summary>The places of the cards, the front one first, and then from top to bottom.</summary>
    public List<CarousellPlace> Places { get; set; } = [];

    /// <summary>One sign for each card. The next one is lit when the cards move upward.</summary>
    public ToggleGroup? Controller { get; set; }

    /// <summary>The card in front.</summary>
    public CarousellCard Front => cards[Wrap(-stage)];

    /// <summary>In the lessons the cards stay where they are.</summary>
    bool MayBeDrawn => turning is not { Running: true } && !TutorialHelper.IsInTutorial();

    public void OnBeginDrag(PointerEvent e)
    {
        if (MayBeDrawn) Turn(e.Position.Y > e.PressPosition.Y ? 1 : -1);
    }

    public void OnDrag(PointerEvent e) { }
    public void OnEndDrag(PointerEvent e) { }

    public void OnWheel(PointerEvent e)
    {
        if (MayBeDrawn && e.Wheel.Y != 0) Turn(e.Wheel.Y < 0 ? 1 : -1);
    }

    /// <summary>Brings a card to the front, the shorter way.</summary>
    public void OnClick(CarousellCard card)
    {
        int behind = StageOf(card);
        if (behind != 0) Turn(behind > cards.Count / 2 ? cards.Count - behind : -behind);
    }

    protected override void Created() => Object.GetAll(cards);

    protected override void Started() => ShowStage();

    /// <summary>The places differ between upright and lying windows.</summary>
    protected override void Update()
    {
        if (turning is not { Running: true }) Place();
    }

    /// <summary>Stands all cards where they belong. Whoever shows the carousel calls it before the first picture.</summary>
    public void Place()
    {
        int from = (int)MathF.Floor(position);
        float share = position - from;
        for (int i = 0; i < cards.Count; i++)
            cards[i].Place(Places[Wrap(i + from)], Places[Wrap(i + from + 1)], share, FrontShare(i));
        Sort((int)MathF.Round(position));
    }

    /// <summary>
    /// Has the pictures taken that the cards will show, one by one while nothing turns: a step for routines.
    /// </summary>
    public IEnumerator Prepare()
    {
        foreach (var card in cards)
            while (turning is { Running: true } || !card.Prepare(Places[0])) yield return null;
    }

    int StageOf(CarousellCard card) => Wrap(cards.IndexOf(card) + stage);

    int Wrap(int place) => (place % cards.Count + cards.Count) % cards.Count;

    /// <param name="steps">Above 0 every card moves upward. Two follow each other, twice as fast.</param>
    void Turn(int steps)
    {
        bool isMoving = turning is { Running: true };
        turning?.Stop();
        if (Math.Abs(steps) == 1) Step(steps, TurnSeconds, isMoving ? Ease.OutCubic : Ease.InOutCubic);
        else
            Step(steps / 2, TurnSeconds / 2, isMoving ? Ease.Linear : Ease.InCubic)
                .OnDone(() => Step(steps / 2, TurnSeconds / 2, Ease.OutCubic));
    }

    Tween Step(int way, float seconds, Ease ease)
    {
        stage += way;
        this.Play(UISoundType.Transition_CarouselRotate_1);
        ShowStage();
        return turning = Object.Tween(position, stage, seconds, at =>
        {
            position = at;
            Place();
        }).With(ease).Unscaled();
    }

    void ShowStage()
    {
        if (Controller?.Toggles is { Count: > 0 } signs) signs[Wrap(stage)].SetSilently(true);
    }

    /// <summary>1 for the card in front, 0 for those a step away.</summary>
    float FrontShare(int card)
    {
        float away = (card + position) % cards.Count;
        if (away < 0) away += cards.Count;
        return Math.Clamp(1 - Math.Min(away, cards.Count - away), 0, 1);
    }

    /// <summary>Half-way to their next places the cards change which one covers which.</summary>
    void Sort(int nearest)
    {
        if (drawnFor == nearest) return;
        drawnFor = nearest;
        for (int depth = 0; depth <= depths[0]; depth++)
            for (int i = 0; i < cards.Count; i++)
                if (depths[Wrap(i + nearest)] == depth) cards[i].Object.MoveToFront();
    }
}

/// <summary>Where a card of a carousel can stand.</summary>
public sealed class CarousellPlace : InterfaceComponent
{
    /// <summary>How far down the words stand on a card that is partly covered, from 0 to 1.</summary>
    public float WordsAt { get; set; } = 0.5f;

    /// <summary>How far its picture moves up, so that whoever is seen there looks out from behind the card before it.</summary>
    public float PictureUp { get; set; }
}
