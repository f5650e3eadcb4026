using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class DialoguePauseTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Who has learnt the game isn't held up.</summary>
    [Fact]
    public void ACutSceneWaitsForAPressDuringTheLessonsOnly()
    {
        game.AddRoot();
        new AnsweringServer().On<UpdateTutorial>(static _ => new ResponseUpdateTutorialT());
        var timeline = new SceneObject("CutScene").Add<Timeline>(made => made.Length = 9);
        var pause = new SceneObject("Pause", timeline.Object).Add<DialoguePause>(made => made.Runs = false);
        game.Frames(3);
        Assert.Equal(1, timeline.Speed);

        var lessons = new SceneObject("Lessons").Add<TutorialManager>();
        lessons.Init(game.Scene.Templates.Load<TutorialFlow>("lessons/flow"), App.UserData.Tutorial);
        App.UserData.Tutorial.CurrentCheckpoint = "DLCDOWNLOAD";
        lessons.Run();
        game.Frames(3);
        Assert.Equal((0f, true), (timeline.Speed, pause.IsWaiting));
        game.Input.PressKey(Key.Space);
        game.Frames(3);
        Assert.Equal((1f, false), (timeline.Speed, pause.IsWaiting));
    }
}
