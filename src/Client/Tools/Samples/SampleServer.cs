namespace Vorsk.Client;

/// <summary>Plays the server for pages of the gallery. What it has no answer for ends without a word.</summary>
public abstract class SampleServer : Component, IServer
{
    readonly Dictionary<Type, Func<MessageBase, object>> answers = [];

    protected SampleServer() => On<MyInfo>(static _ => SamplePlayer.Create());

    /// <summary>The screen of home that is shown.</summary>
    public string Screen { get; set; } = nameof(HomeUI);

    /// <summary>A page that stands over it.</summary>
    public string Popup { get; set; } = "";

    /// <summary>Buttons and tabs that are pressed one after the other, once all has come.</summary>
    public List<string> Press { get; set; } = [];

    public void Send(MessageBase message)
    {
        if (answers.TryGetValue(message.GetType(), out var answer)) message.Answer(answer(message));
        else message.End();
    }

    protected void On<T>(Func<T, object> answer) where T : MessageBase => answers[typeof(T)] = message => answer((T)message);

    protected override void Started()
    {
        NetworkManager.Instance.Server = this;
        SingleInstances.Set<IStore>(new TestStore());
        CoreUI.ShowPage<MainUI>().Open(CoreUI.Instance!.FindEntry(Screen).LeadsBack ? [nameof(HomeUI), Screen] : [Screen]);
        if (Popup.Length > 0) CoreUI.Instance!.ShowPage(Popup, CoreUI.Layers.Overlay);
        for (int i = 0; i < Press.Count; i++)
        {
            string name = Press[i];
            this.After(0.5f + i * 0.3f, () => PressNow(Scene.Find(name)!));
        }
    }

    /// <summary>Pages outlive the scene that showed them.</summary>
    protected override void Removed() => CoreUI.Instance?.HideAllPages();

    static void PressNow(SceneObject control)
    {
        if (control.Get<Toggle>() is { } tab) tab.IsOn = true;
        else control.Get<Button>()!.Click();
    }
}
