using Core;
using Core.UI;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>Saves a picture of all that the lessons tell the player.</summary>
sealed class LessonAlbum(GameHost host, string folder)
{
    /// <summary>Seconds until all of it has come.</summary>
    const float Wait = 0.6f;

    (CoreUIPage? Page, string Step) pictured;
    float shown;

    public void Update(float seconds)
    {
        if (!TutorialHelper.IsInTutorial() || CoreUI.Instance?.GetCurrentPage(CoreUI.Layers.Tutorial) is not { } page) return;
        string step = App.Tutor.Runner!.CurrentTutorialComponent;
        if (pictured == (page, step)) return;
        shown += seconds;
        if (shown < Wait) return;
        (pictured, shown) = ((page, step), 0);
        host.Window.SavePng(Path.Combine(folder, $"lesson-{step}.png"));
    }
}
