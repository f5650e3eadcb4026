namespace Core.UI;

/// <summary>A page of the game. The service writes down where and under which key it shows it.</summary>
public class CoreUIPage : Page
{
    public CoreUI.Layers Layer { get; internal set; }
    public string Key { get; internal set; } = "";
}
