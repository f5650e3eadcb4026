using System.Collections;

namespace Core;

/// <summary>What is said in a battle.</summary>
/// <param name="TutorialInstructionString">The key of the text.</param>
/// <param name="UseButton">The player has to say that he has read it.</param>
public sealed record TutorialBattlePopupData(string TutorialInstructionString, bool UseButton = false,
    TUTORIAL_POPUP_POS PopupPos = TUTORIAL_POPUP_POS.Top)
{
    /// <summary>The key of what is said once the player has done it.</summary>
    public string Praise { get; init; } = "";

    /// <summary>The controls whose keys do it, and the picture of what a finger does.</summary>
    public BattleUIType Keys { get; init; }
    public Sprite? Gesture { get; init; }

    /// <summary>How far the band stays away from its edge of the screen; null for as far as it has to elsewhere.</summary>
    public float? Offset { get; init; }

    public static TutorialBattlePopupData Of(Lesson lesson) =>
        new(lesson.Hint) { Praise = lesson.Praise, Keys = lesson.Keys, Gesture = lesson.Gesture };
}

/// <summary>Tells the player in a battle what to do, in a band that leaves the field free.</summary>
[Needs(typeof(CanvasGroup))]
public sealed class TutorialBattlePopupHandler : CoreUIPage
{
    const int Instruction = 0, Acknowledgement = 1;
    const float FadeSeconds = 0.15f;

    [Child("Band")] readonly RectTransform popupTransform = null!;
    [Child("Band/Texts")] readonly InstructionArray texts = null!;
    [Child("Band/Texts/Instruction/Text")] readonly Label instructionText = null!;
    [Child("Band/Texts/Instruction/Gesture")] readonly Image gesture = null!;
    [Child("Band/Texts/Instruction/Keys")] readonly KeyCaps keys = null!;
    [Child("Band/Texts/Instruction/Button")] readonly SceneObject button = null!;
    [Child("Band/Texts/Acknowledgement/Text")] readonly Label praiseText = null!;

    /// <summary>Between the band and the edge of the screen.</summary>
    public float Offset { get; set; } = 10;

    /// <summary>Seconds in which the player reads before he can say that he has.</summary>
    public float ButtonActiveDelay { get; set; } = 2;

    [NotAuthored] public TutorialBattlePopupData Data { get; set; } = null!;

    /// <summary>Shows how it is done.</summary>
    [Child] public BattleGesture Hand { get; private set; } = null!;

    public bool IsButtonClicked { get; private set; }

    public void OnButtonClicked() => IsButtonClicked = true;

    /// <summary>The player has done it.</summary>
    public void Praise()
    {
        texts.SetIndex(Acknowledgement);
        Hand.Taught = BattleUIType.None;
    }

    /// <summary>What is said now that he has done it asks him to do it again.</summary>
    public void AskOnceMore()
    {
        instructionText.Key = Data.Praise;
        texts.SetIndex(Instruction);
    }

    /// <summary>Lets the player see it for some seconds: a step for routines.</summary>
    public IEnumerator Stay(float seconds)
    {
        for (; seconds > 0 && IsShown; seconds -= IsSeen ? Time.Delta : 0) yield return null;
    }

    public void Close() => Manager.HidePage(this);

    public override void OnShowPage()
    {
        (instructionText.Key, praiseText.Key, keys.Controls) = (Data.TutorialInstructionString, Data.Praise, Data.Keys);
        keys.Object.ActiveSelf = Data.Keys != BattleUIType.None;
        gesture.Sprite = Data.Gesture;
        gesture.Object.ActiveSelf = Data.Gesture is not null;
        button.ActiveSelf = false;
        texts.SetIndex(Instruction);
        if (Data.UseButton) Run(AskForPress());
    }

    /// <summary>While the battle stands still or can't be steered, something else is shown where it would lie.</summary>
    bool IsSeen => ClientManager.Instance is not { } battle
        || battle.Hud is not { IsFree: false } && (Data.UseButton || !battle.IsPaused);

    IEnumerator AskForPress()
    {
        yield return Wait.UnscaledSeconds(ButtonActiveDelay);
        button.ActiveSelf = true;
        // It has its place from the next frame on.
        yield return null;
        Hand.Asked = (RectTransform)button.Transform;
    }

    /// <summary>The band is higher in one shape of the window than in the other.</summary>
    protected override void LateUpdate()
    {
        popupTransform.PlaceAt(Data.PopupPos, Data.Offset ?? Offset);
        var page = Get<CanvasGroup>()!;
        page.BlocksPointer = IsSeen;
        page.Alpha = IsSeen ? Math.Min(1, page.Alpha + Time.UnscaledDelta / FadeSeconds) : 0;
    }
}
