namespace Core.UI;

/// <summary>What the player answers to a message box; routines can wait for it.</summary>
public sealed class BoxAnswer : IWaitable
{
    public MessageBox.Buttons? Pressed { get; private set; }

    bool IWaitable.Done => Pressed is not null;

    public void Take(MessageBox.Buttons pressed) => Pressed = pressed;
}
