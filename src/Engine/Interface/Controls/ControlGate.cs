namespace Vorsk.Engine;

/// <summary>
/// Says whether a control may act now. Controls ask when they are pressed, before anybody hears of it; whoever has a reason
/// against presses adds a rule for as long as that holds.
/// </summary>
public sealed class ControlGate
{
    readonly List<Func<Control, bool>> rules = [];

    /// <summary>A press was refused.</summary>
    public event Action<Control>? Refused;

    /// <summary>A press is about to take effect.</summary>
    public event Action<Control>? Allowed;

    /// <param name="allows">Whether a control may act, as far as this reason goes.</param>
    public void Add(Func<Control, bool> allows) => rules.Add(allows);

    public void Remove(Func<Control, bool> allows) => rules.Remove(allows);

    internal bool Allows(Control control)
    {
        foreach (var allows in rules)
        {
            if (allows(control)) continue;
            Refused?.Invoke(control);
            return false;
        }
        Allowed?.Invoke(control);
        return true;
    }
}
