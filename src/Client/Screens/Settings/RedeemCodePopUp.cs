namespace Vorsk.Client;

/// <summary>Takes in the code of a gift.</summary>
public sealed class RedeemCodePopUp : GamePage
{
    [Child] readonly TextField field = null!;
    [Child] readonly Button redeem = null!;

    /// <summary>What stands there at first.</summary>
    [NotAuthored] public string Code { get; set; } = "";

    /// <summary>Hears of the code once the popup has gone.</summary>
    [NotAuthored] public Action<string>? Entered { get; set; }

    public void RedeemCodePress()
    {
        Close();
        Entered?.Invoke(field.Text.Trim());
    }

    protected override void Enter(object? kept)
    {
        field.Changed += _ => LookAtCode();
        field.Text = Code;
        LookAtCode();
        field.Focused = true;
    }

    void LookAtCode() => redeem.Interactable = !string.IsNullOrWhiteSpace(field.Text);
}
