namespace Vorsk.Client;

/// <summary>Plays a row of sprites over a figure.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Billboard))]
public sealed class FX_Char_OverlayTexAnim : Component
{
    public List<SpriteName> Cells { get; set; } = [];
    /// <summary>Sprites in a second.</summary>
    public float AnimSpeed { get; set; } = 10;
    /// <summary>How much of them covers the figure.</summary>
    public float BlendValue { get; set; } = 1;

    protected override void Update()
    {
        var overlay = Get<Billboard>()!;
        overlay.Sprite = Cells[(int)(Time.Now * AnimSpeed % Cells.Count)];
        overlay.Color = overlay.Color with { A = BlendValue };
    }
}
