namespace Core;

/// <summary>Begins a lesson in the gallery, where no server keeps the player's place.</summary>
public sealed class LessonSample : InterfaceComponent, IServer
{
    public void Send(MessageBase message) => message.End();

    protected override void Started()
    {
        NetworkManager.Instance.Server = this;
        var manager = TutorialManager.Instance!;
        // The player of other samples has finished his lessons.
        App.UserData.ForgetLessons();
        manager.Init(Scene.Templates.Load<TutorialFlow>("lessons/flow"), App.UserData.Tutorial);
        manager.Run();
        manager.Runner!.NextTo(nameof(TutorialComponents.TEAM_MANAGEMENT_SELECT_TEAM_MANAGEMENT), skipOnExit: true);
        CoreUI.Show<LessonHintPage>();
    }

    protected override void Removed() => TutorialManager.Instance?.Runner?.StopTutorialFlow();
}
