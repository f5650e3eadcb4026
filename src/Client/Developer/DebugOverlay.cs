/*
 * Fills two groups with buttons made from one template, each carrying either a DebugOptions value
 * or a DeveloperTool. A pressed button hands itself to OnDebugOptionClick, which closes the panel
 * and then acts on the kind of value it finds. Open and Enable differ: Open shows or hides only
 * the panel and its backdrop, while Enable switches the whole object, with the small button too.
 */
namespace Core.UI;

/// <summary>
/// The developers' menu: a small button at the rim of the game opens a list of options, and another one of tools.
/// </summary>
public sealed class DebugOverlay : CoreUIPage
{
    [Child] readonly SceneObject backgroundPanel = null!;
    [Child] readonly SceneObject optionsPanel = null!;
    [Child("OptionsPanel/Options")] readonly ScrollView scrollRect = null!;
    [Child("OptionsPanel/Options/Content")] readonly SceneObject optionsPanelGroup = null!;
    [Child("OptionsPanel/Tools/Content")] readonly SceneObject toolsGroup = null!;
    readonly List<DebugOverlayButton> buttons = [];

    public static DebugOverlay? Instance => SingleInstances.Find<DebugOverlay>();

    public Template? DebugOptionButtonTemplate { get; set; }

    public static void Enable(bool shown) => Instance?.Object.ActiveSelf = shown;

    /// <summary>
    /// Registers itself first, as Instance finds the menu only through SingleInstances, and ends
    /// with the panel closed.
    /// </summary>
    public override void OnShowPage()
    {
        SingleInstances.Set(this);
        foreach (var option in Enum.GetValues<DebugOptions>())
            AddButton(optionsPanelGroup, option, $"{option}".Replace('_', ' '));
        foreach (var tool in DeveloperTools.All) AddButton(toolsGroup, tool, tool.Name);
        Open(false);
    }

    public void OnDebugButtonOnClick() => Open(!optionsPanel.ActiveSelf);

    public void OnDebugOptionClick(DebugOverlayButton button)
    {
        Open(false);
        if (button.Value is DeveloperTool tool) tool.Toggle();
        if (button.Value is not DebugOptions option) return;
        // Hiding is done here because it concerns the menu itself; the other options go to
        // DebugActions.
        if (option == DebugOptions.Hide_Debug_Button) Enable(false);
        else DebugActions.Instance.Do(option);
    }

    /// <summary>
    /// Value and text are set in the callback given to Create, and the button is kept in the list
    /// so that Open can reach it.
    /// </summary>
    void AddButton(SceneObject group, object value, string text) => buttons.Add(DebugOptionButtonTemplate!.Create(group, made =>
    {
        made.Name = text;
        (made.Get<DebugOverlayButton>()!.Value, made.Get<DebugOverlayButton>()!.Text) = (value, text);
    }).Get<DebugOverlayButton>()!);

    /// <summary>
    /// Whether an option can be used is asked only on opening, so a button doesn't follow changes
    /// while the panel stays open.
    /// </summary>
    void Open(bool open)
    {
        backgroundPanel.ActiveSelf = optionsPanel.ActiveSelf = open;
        if (!open) return;
        Object.MoveToFront();
        scrollRect.NormalizedPosition = new(0, 1);
        foreach (var button in buttons) button.ShowUse();
    }
}
