namespace Vorsk.Engine;

/// <summary>A switch; in a group, one of several choices.</summary>
public sealed class Toggle : Control, IPointerClick
{
    bool isOn;

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value || !value && Group is { MayBeEmpty: false } group && group.Chosen == this) return;
            SetSilently(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>The colour of the texts on it while it is on.</summary>
    public Color? OnText { get; set; }

    /// <summary>The colour of its icon while it is on. Icons that have colours of their own keep them.</summary>
    public Color? OnIcon { get; set; }

    [Child(Optional = true)]
    public Image? Icon { get; set; }

    /// <summary>Its width in a row while it is on.</summary>
    public Extent? OnWidth { get; set { field = value; FitWidth(); } }

    /// <summary>Its width in a row while it is off; the one that it begins with, if not said.</summary>
    public Extent? OffWidth { get; set { field = value; FitWidth(); } }

    /// <summary>Shown only while it is on.</summary>
    [Child(Optional = true)]
    public SceneObject? Mark { get; set; }

    /// <summary>Shown only while it is off.</summary>
    [Child(Optional = true)]
    public SceneObject? Unmark { get; set; }

    /// <summary>What a tab opens: anything elsewhere that is shown only while it is on.</summary>
    public SceneObject? Shows { get; set; }

    public ToggleGroup? Group { get; set; }

    public void OnPointerClick(PointerEvent e)
    {
        if (MayAct) IsOn = !isOn;
    }

    /// <summary>Sets the state without telling anyone.</summary>
    public void SetSilently(bool on)
    {
        isOn = on;
        Show();
        if (on) Group?.Choose(this);
    }

    protected override void Created()
    {
        base.Created();
        Group ??= GetInParents<ToggleGroup>();
        Group?.Add(this);
        Show();
    }

    protected override void Removed() => Group?.Remove(this);

    /// <summary>Another toggle of the group was chosen.</summary>
    internal void SwitchOff()
    {
        isOn = false;
        Show();
        Changed?.Invoke(false);
    }

    void Show()
    {
        if (OnText is { } color) ColorTexts(isOn ? color : null);
        if (OnIcon is { } tint && Icon.Alive()) Icon.Color = isOn ? tint : Color.White;
        FitWidth();
        if (Mark.Alive()) Mark.ActiveSelf = isOn;
        if (Unmark.Alive()) Unmark.ActiveSelf = !isOn;
        if (Shows.Alive()) Shows.ActiveSelf = isOn;
    }

    void FitWidth()
    {
        if (OnWidth is not { } wide || !Object.Awake) return;
        if (OffWidth is null) OffWidth = Rect.WidthRule;
        Rect.WidthRule = isOn ? wide : OffWidth.Value;
    }
}
