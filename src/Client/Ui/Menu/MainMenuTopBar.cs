namespace Vorsk.Client;

/// <summary>Keeps a row of buttons in the middle of windows that are wider than it was designed for.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(RowLayout))]
public sealed class MainMenuTopBar : InterfaceComponent
{
    /// <summary>The width that it was designed for.</summary>
    public float ReferenceWidth { get; set; } = 1242;

    protected override void Started() => Object.After(0, Widen);

    void Widen()
    {
        var row = Get<RowLayout>()!;
        if (Rect.Width <= ReferenceWidth) return;
        int extra = (int)((Rect.Width - ReferenceWidth) * 0.5f);
        row.Padding = row.Padding with { Left = row.Padding.Left + extra, Right = row.Padding.Right + extra };
        row.Rebuild();
    }
}
