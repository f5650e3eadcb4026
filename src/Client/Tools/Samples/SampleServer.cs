namespace Vorsk.Client;

/// <summary>Plays the server for pages of the gallery. What it has no answer for ends without a word.</summary>
public abstract class SampleServer : Component, IServer
{
    readonly Dictionary<Type, Func<MessageBase, object>> answers = [];

    /// <summary>The screen of home that is shown.</summary>
    public string Screen { get; set; } = nameof(HomeUI);

    /// <summary>A page that stands over it.</summary>
    public string Popup { get; set; } = "";

    public void Send(MessageBase message)
    {
        if (answers.TryGetValue(message.GetType(), out var answer)) message.Answer(answer(message));
        else message.End();
    }

    protected void On<T>(Func<T, object> answer) where T : MessageBase => answers[typeof(T)] = message => answer((T)message);

    protected override void Started()
    {
        NetworkManager.Instance.Server = this;
        CoreUI.Show<MainUI>().Open(Screen);
        if (Popup.Length > 0) CoreUI.Instance!.ShowPage(Popup, CoreUI.Layers.Overlay);
    }
}
