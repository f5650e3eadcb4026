namespace Core.UI;

/// <summary>A message box. Its template has as many buttons as its key stands for, in the order of their values.</summary>
public sealed class MessageBoxOverlayPage : CoreUIPage
{
    [Child("MessageBox/Panel/Plate/Title")] readonly Label titleText = null!;
    [Child("MessageBox/Panel/Message")] readonly Label contentText = null!;
    string titleTextCached = "", contentTextCached = "";
    MessageBox.Buttons[] buttonValues = [];
    MessageBoxCallback? callback;
    bool answered;

    internal void Prepare(string title, string message, MessageBox.Buttons[] buttons, MessageBoxCallback? whenPressed)
    {
        (titleTextCached, contentTextCached) = (title.ToUpperInvariant(), message);
        (buttonValues, callback) = (buttons, whenPressed);
    }

    /// <summary>The same as the button that changes nothing; a box without one stays until it is answered.</summary>
    public override bool OnCancelPage()
    {
        var harmless = buttonValues is [MessageBox.Buttons.Ok] ? MessageBox.Buttons.Ok
            : buttonValues.LastOrDefault(static button => button is MessageBox.Buttons.No or MessageBox.Buttons.Cancel
                or MessageBox.Buttons.CancelImage);
        if (harmless != default) TriggerCallback(harmless);
        return true;
    }

    internal void TriggerCallback(MessageBox.Buttons pressed)
    {
        // Two fingers can press two buttons in one frame.
        if (answered) return;
        answered = true;
        Manager.HidePage(this);
        try { callback?.Invoke(pressed); }
        finally { MessageBox.CheckForQueueMessageBoxes(this); }
    }

    protected override void Started()
    {
        (titleText.Text, contentText.Text) = (titleTextCached, contentTextCached);
        var buttons = new List<MessageBoxButtonComponent>();
        Object.GetAll(buttons);
        for (int i = 0; i < buttons.Count; i++) buttons[i].Prepare(this, buttonValues[i]);
        // Nobody types any more into what lies below.
        Interface.Pointers.Focus = null;
    }

    protected override void Removed()
    {
        base.Removed();
        MessageBox.Forget(this);
    }
}
