namespace Core.UI;

/// <summary>
/// A title, a text, up to three buttons with words of their own, and a cross. Questions with the usual buttons are message boxes.
/// </summary>
public sealed class PopupPage : GamePage
{
    [Child("Popup/Panel/Plate/Title")] readonly Label titleText = null!;
    [Child("Popup/Panel/Message")] readonly Label messageText = null!;
    [Child("Popup/Panel/Buttons")] readonly SceneObject buttonRow = null!;
    [Child("Popup/Panel/Cross")] readonly SceneObject cross = null!;

    public string Title { get; set; } = "";
    public string Message { get; set; } = "";
    public IReadOnlyList<PopupButton> Buttons { get; set; } = [];
    public bool HasCross { get; set; }

    /// <summary>The cross was pressed.</summary>
    public Action? CrossPressed { get; set; }

    /// <summary>What the back key does in place of closing the popup.</summary>
    public Action? BackPressed { get; set; }

    /// <summary>A button doesn't close the popup; whoever shows it does that.</summary>
    public bool StaysOpen { get; set; }

    /// <summary>Whether one of its buttons was pressed.</summary>
    public bool IsAnswered { get; private set; }

    public void OnPress(int button) => Answer(Buttons[button].Pressed);

    public void OnCross() => Answer(CrossPressed);

    public override bool Back()
    {
        if (BackPressed is null) Close();
        else BackPressed();
        return true;
    }

    protected override void Enter(object? kept)
    {
        (titleText.Text, messageText.Text) = (Title.ToUpperInvariant(), Message);
        buttonRow.ActiveSelf = Buttons.Count > 0;
        cross.ActiveSelf = HasCross;
        for (int i = 0; i < buttonRow.Children.Count; i++)
        {
            var button = buttonRow.Children[i];
            button.ActiveSelf = i < Buttons.Count;
            if (button.ActiveSelf) button.Find("Text")!.Get<Label>()!.Text = Buttons[i].Label;
        }
    }

    void Answer(Action? act)
    {
        // Two fingers can press two buttons in one frame.
        if (!IsShown) return;
        IsAnswered = true;
        if (!StaysOpen) Close();
        act?.Invoke();
    }
}

/// <param name="Label">In the player's language.</param>
public sealed record PopupButton(string Label, Action? Pressed = null);
