namespace Vorsk.Client;

/// <summary>Takes in the code of a gift.</summary>
public sealed class RedeemCodePopUp : GamePage
{
    [Child] readonly TextField field = null!;

    /// <summary>What stands there at first.</summary>
    [NotAuthored] public string Code { get; set; } = "";

    /// <summary>Hears of the code once the popup has gone.</summary>
    [NotAuthored] public Action<string>? Entered { get; set; }

    public void RedeemCodePress()
    {
        Close();
        Entered?.Invoke(field.Text);
    }

    protected override void Enter(object? kept)
    {
        field.Text = Code;
        field.Focused = true;
    }
}
