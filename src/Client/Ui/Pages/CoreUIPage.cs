namespace Core.UI;

/// <summary>A page of the game. The service writes down where and under which key it shows it.</summary>
public class CoreUIPage : Page
{
    public CoreUI.Layers Layer { get; internal set; }
    public string Key { get; internal set; } = "";

    /// <summary>It says itself what the game waits for, so that nothing has to cover it.</summary>
    public virtual bool TellsOfWaits => false;

    /// <summary>The page that lay over this one on the same layer has closed.</summary>
    protected internal virtual void OnPopupOnTopIsClosed() { }
}
