namespace Vorsk.Client;

/// <summary>Shows one of several sprites at a time; a clip can choose which.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Billboard))]
public sealed class FX_Char_MainTexAnim_Lock : Component
{
    public List<SpriteName> Cells { get; set; } = [];
    public int Frame { get; set; }

    protected override void LateUpdate() => Get<Billboard>()!.Sprite = Cells[Frame % Cells.Count];
}
