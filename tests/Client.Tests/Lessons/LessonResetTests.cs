using AppStates;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class LessonResetTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();

    public LessonResetTests()
    {
        server.On<UpdateTutorial>(static _ => new ResponseUpdateTutorialT());
        game.Scene.Templates.Create("scenes/Root");
        CoreUI.Show<TitleMenuPage>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void FinishedLessonsBeginAgainForDevelopersAtTheTitle()
    {
        DebugActions.Instance.Do(DebugOptions.Reset_Tutorial_From_Shop);
        Assert.False(App.Tutor.IsDebugReset());

        App.StateManager.GoToState<TitleAppState>();
        DebugActions.Instance.Do(DebugOptions.Reset_Tutorial_From_Shop);
        // The server still knows that he has finished.
        App.UserData.Tutorial.Update("END", 1, isFinished: true);
        App.StateManager.GoToState<PostLoginCheckAppState>();
        Assert.Equal((true, nameof(TutorialComponents.GACHA_BOX_WAIT_FOR_HOME)), (TutorialHelper.IsInTutorial(), App.Tutor.Runner!.CurrentTutorialComponent));
    }
}
