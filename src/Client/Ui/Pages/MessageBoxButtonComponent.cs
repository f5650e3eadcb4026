namespace Core.UI;

/// <summary>A button of a message box.</summary>
public sealed class MessageBoxButtonComponent : InterfaceComponent
{
    [Child("Button/Text", Optional = true)] readonly Label? buttonText = null;
    MessageBoxOverlayPage? parent;

    public MessageBox.Buttons Value { get; private set; }

    public void Prepare(MessageBoxOverlayPage box, MessageBox.Buttons value)
    {
        (parent, Value, Object.Name) = (box, value, value.ToString());
        if (buttonText is not null) buttonText.Key = "#" + value.ToString().ToUpperInvariant();
    }

    public void OnMessageBoxButtonClick() => parent?.TriggerCallback(Value);
}
