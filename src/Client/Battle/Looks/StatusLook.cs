namespace Vorsk.Client;

/// <summary>How something is shown that lasts on a unit: a status, or an effect of one class of records.</summary>
[Authored]
public sealed class StatusLook
{
    /// <summary>The name of the status, or else of the record's class.</summary>
    public string Of { get; set; } = "";
    /// <summary>Only where it makes a number smaller, or only where it doesn't.</summary>
    public bool? Lowers { get; set; }
    /// <summary>Only where it comes from this fighter; none for all others.</summary>
    public FighterLook? From { get; set; }

    public Template? Effect { get; set; }
    public MODEL_HIT_BOX At { get; set; } = MODEL_HIT_BOX.FEET;

    /// <summary>For the interface; none for what the player need not know.</summary>
    public string Icon { get; set; } = "";
}
