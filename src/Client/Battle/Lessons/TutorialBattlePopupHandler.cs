namespace Core;

/// <summary>Tells the player in a battle what to do, in a band that leaves the field free.</summary>
public sealed class TutorialBattlePopupHandler : CoreUIPage
{
    const int Instruction = 0, Acknowledgement = 1;

    [Child("Band/Texts")] readonly InstructionArray texts = null!;
    [Child("Band/Texts/Instruction/Text")] readonly Label instructionText = null!;
    [Child("Band/Texts/Instruction/Gesture")] readonly Image gesture = null!;
    [Child("Band/Texts/Instruction/Keys")] readonly SceneObject keys = null!;
    [Child("Band/Texts/Instruction/Keys/Text")] readonly Label keyNames = null!;
    [Child("Band/Texts/Acknowledgement/Text")] readonly Label praiseText = null!;

    [NotAuthored] public Lesson Lesson { get; set; } = null!;

    /// <summary>The player has done it.</summary>
    public void Praise() => texts.SetIndex(Acknowledgement);

    public void Close() => Manager.HidePage(this);

    public override void OnShowPage()
    {
        (instructionText.Key, praiseText.Key, keyNames.Text) = (Lesson.Hint, Lesson.Praise, Lesson.Keys);
        keys.ActiveSelf = Lesson.Keys.Length > 0;
        gesture.Sprite = Lesson.Gesture;
        gesture.Object.ActiveSelf = Lesson.Gesture is not null;
        texts.SetIndex(Instruction);
    }
}
