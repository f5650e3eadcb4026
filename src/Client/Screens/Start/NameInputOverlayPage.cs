namespace Core.UI;

/// <summary>Asks the player for his name.</summary>
public sealed class NameInputOverlayPage : EntryPage
{
    [Child("Name")] readonly TextField inputField = null!;

    public string NameInputValue => inputField.Text;

    public override bool IsValidForSubmit => NameInputValue.Length > 0 && base.IsValidForSubmit;

    protected override void Enter(object? kept)
    {
        base.Enter(kept);
        inputField.Changed += _ => OnChanged();
        inputField.Focused = true;
    }
}
