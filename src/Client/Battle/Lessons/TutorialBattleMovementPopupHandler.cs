using System.Collections;
using System.Numerics;

namespace Core;

/// <summary>A way that the player is to go.</summary>
/// <param name="InstructionString">The key of what is said about it; empty for nothing.</param>
/// <param name="StartWorldPos">Where it begins in the world.</param>
/// <param name="EndMapPos">Where it ends, in the space of the map's models.</param>
public sealed record TutorialBattleMovementPopupData(string InstructionString, Vector3 StartWorldPos, Vector3 EndMapPos,
    TUTORIAL_POPUP_POS PopupPos);

/// <summary>Shows the player a way over the field: feet go along it again and again, and a mark stands at its end.</summary>
public sealed class TutorialBattleMovementPopupHandler : CoreUIPage
{
    [Child("Band")] readonly RectTransform popupTransform = null!;
    [Child("Band/Text")] readonly Label instructionText = null!;
    [Child("Indicator")] readonly RectTransform indicatorUITrans = null!;
    [Child("Indicator/Feet")] readonly RectTransform handUITrans = null!;
    [Child("Indicator/Glow")] readonly Image glowImage = null!;
    SceneObject? endPosObj;

    /// <summary>Seconds from one end of the way to the other.</summary>
    public float IndicationAnimationDuration { get; set; } = 1.4f;
    public Curve? DistanceCurve { get; set; }
    public Curve? ScaleCurve { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White with { A = 0 };
    public float MaxScale { get; set; } = 1.2f;

    /// <summary>Between the text and the edge of the screen.</summary>
    public float Offset { get; set; } = 10;

    /// <summary>Marks the end on the map.</summary>
    public Template? EndPosTemplate { get; set; }

    /// <summary>Another end gets a mark of its own.</summary>
    [NotAuthored]
    public TutorialBattleMovementPopupData Data
    {
        get;
        set
        {
            if (field?.EndMapPos != value.EndMapPos) MoveMark(value.EndMapPos);
            field = value;
        }
    } = null!;

    /// <summary>How much of the way is done.</summary>
    [Child("Band/Progress")] public TutorialProgressBar Progress { get; private set; } = null!;

    /// <summary>Whoever shows the way says so when it is done, and then it goes.</summary>
    [NotAuthored]
    public bool Finished
    {
        get;
        set
        {
            field = value;
            indicatorUITrans.Object.ActiveSelf = !value;
            if (value) endPosObj.IfAlive()?.Destroy();
        }
    }

    public void Close() => Manager.HidePage(this);

    public override void OnShowPage()
    {
        Finished = false;
        instructionText.Key = Data.InstructionString;
        instructionText.Object.ActiveSelf = Data.InstructionString.Length > 0;
        Run(ShowWay());
    }

    public override void OnHidePage() => endPosObj.IfAlive()?.Destroy();

    protected override void LateUpdate() => popupTransform.PlaceAt(Data.PopupPos, Offset);

    void MoveMark(Vector3 place)
    {
        endPosObj.IfAlive()?.Destroy();
        endPosObj = MapSingleton.Instance is { } map ? EndPosTemplate?.Create(map.ModelContainer) : null;
        endPosObj?.Transform.LocalPosition = place;
    }

    /// <summary>The camera and the hero move on meanwhile, so each round looks for both ends anew.</summary>
    IEnumerator ShowWay()
    {
        while (MapSingleton.Instance is { } map)
        {
            var start = Rect.CalculateUIPos(Data.StartWorldPos, map.GameplayCamera);
            var end = map.GetUIPos(Data.EndMapPos, Rect);
            var round = new ParallelFlow(this);
            round.Add(new UIMoveFlow(indicatorUITrans, start, end, IndicationAnimationDuration, DistanceCurve));
            round.Add(new UIScaleFlow(handUITrans, Vector2.One, new(MaxScale - 1), IndicationAnimationDuration, ScaleCurve));
            round.Add(new UIColorFlow(glowImage, StartColor, EndColor, IndicationAnimationDuration, ScaleCurve));
            yield return round;
        }
    }
}
