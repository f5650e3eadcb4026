namespace Core.UI;

/// <summary>A line of the developers' menu.</summary>
[Needs(typeof(Button))]
public sealed class DebugOverlayButton : InterfaceComponent
{
    [Child("Text")] readonly Label textCmp = null!;

    /// <summary>An option or a tool.</summary>
    [NotAuthored] public object? Value { get; set; }

    [NotAuthored] public string Text { get => textCmp.Text; set => textCmp.Text = value; }

    public void OnChoose() => GetInParents<DebugOverlay>()!.OnDebugOptionClick(this);

    /// <summary>It is off while it would do nothing.</summary>
    internal void ShowUse() =>
        Get<Button>()!.Interactable = Value is not DebugOptions option || DebugActions.Instance.CanDo(option);
}
