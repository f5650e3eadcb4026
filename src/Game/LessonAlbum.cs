using Core;
using Core.UI;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>
/// Saves a picture of all that the lessons tell the player, except where they ask for a press on a screen: a route shows those.
/// </summary>
/// <param name="turns">Changes the window's shape after each picture.</param>
sealed class LessonAlbum(GameHost host, string folder, bool turns)
{
    /// <summary>Seconds until all of it has come.</summary>
    const float Wait = 0.6f;

    (CoreUIPage? Page, string Step) pictured;
    float shown;
    int taken;

    public void Update(float seconds)
    {
        if (!TutorialHelper.IsInTutorial() || CoreUI.Instance?.GetCurrentPage(CoreUI.Layers.Tutorial) is not { } page) return;
        if (page is LessonHintPage && App.Tutor.Runner!.CurrentStep is ScreenLesson { Lesson.Speech.Count: 0 }) return;
        string step = App.Tutor.Runner!.CurrentTutorialComponent;
        if (pictured == (page, step)) return;
        shown += seconds;
        if (shown < Wait) return;
        (pictured, shown) = ((page, step), 0);
        host.SavePicture(Path.Combine(folder, $"lesson-{++taken:00}-{step}.png"));
        if (turns) host.TurnWindow();
    }
}
