namespace Vorsk.Engine;

/// <summary>Of the toggles below it, one at most is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether the chosen toggle can be switched off.</summary>
    public bool MayBeEmpty { get; set; }

    public IReadOnlyList<Toggle> Toggles => toggles;

    public Toggle? Chosen
    {
        get
        {
            foreach (var toggle in toggles)
                if (toggle.IsOn) return toggle;
            return null;
        }
    }

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        toggles.Add(toggle);
        if (toggle.IsOn) Choose(toggle);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void Choose(Toggle chosen)
    {
        foreach (var toggle in toggles)
        {
            if (toggle == chosen || !toggle.IsOn) continue;
            toggle.SwitchOff();
            return;
        }
    }
}
