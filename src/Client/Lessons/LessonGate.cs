namespace Core;

/// <summary>
/// During the lessons of the screens only the control acts that the present step asks for, and while a step waits, none of the
/// screens. Boxes, dialogues and what the lessons themselves show can always be pressed.
/// </summary>
public static class LessonGate
{
    public static bool Allows(Control control)
    {
        if (!TutorialHelper.IsInTutorial() || App.Tutor.Runner!.CurrentStep is not ScreenLesson step) return true;
        var layer = control.GetInParents<CoreUIPage>()?.Layer;
        if (layer is null or CoreUI.Layers.Dialogue or > CoreUI.Layers.Dialogue
            || control.GetInParents<MessageBoxOverlayPage>() is not null) return true;
        // A page whose end the step waits for, such as an opening crate. It isn't left before.
        if (step.At.Count == 0) return layer != CoreUI.Layers.Menu && control.Get<PageCross>() is null;
        return step.Wanted is { } wanted && (control.Object.IsWithin(wanted) || wanted.IsWithin(control.Object));
    }
}
