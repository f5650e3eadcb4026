using AppStates;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class DeveloperStatesTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();

    public DeveloperStatesTests()
    {
        server.On<UpdateTutorial>(static _ => new ResponseUpdateTutorialT());
        game.AddRoot();
        App.Instance!.Object.Add<TutorialManager>();
        App.Config.TutorialConfig = game.Scene.Templates.Load<TutorialFlow>("lessons/flow");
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
        Assert.Equal((true, nameof(TutorialComponents.GACHA_BOX_WAIT_FOR_HOME)),
            (TutorialHelper.IsInTutorial(), App.Tutor.Runner!.CurrentTutorialComponent));
    }

    [Fact]
    public void TheBackKeyLeadsFromADiagnosticSceneToTheBeginning()
    {
        App.StateManager.GoToState<DiagnosticAppState>("gallery/diagnostics/Fan");
        game.Frames(2);
        Assert.NotNull(game.Scene.Loaded);
        game.PressBack();
        game.Frame();
        Assert.False(App.StateManager.IsInState<DiagnosticAppState>());
    }
}
