using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Keeps its rectangle where nothing of the device covers it, and no wider than the design allows, so that pages stay together
/// in a wide window.
/// </summary>
public sealed class SafeArea : InterfaceComponent
{
    /// <summary>In units of the design; 0 for any width.</summary>
    public float MaxWidth { get; set; }

    protected override void Created() => Fit();

    protected override void LateUpdate() => Fit();

    void Fit()
    {
        if (Object.GetInParents<Canvas>()?.Root is not { } canvas) return;
        var safe = Interface.SafeInsets / canvas.Scale;
        float width = Interface.Screen.X / canvas.Scale - safe.X - safe.Z;
        float spare = MaxWidth > 0 ? Math.Max(0, width - MaxWidth) / 2 : 0;
        (Rect.AnchorMin, Rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        Rect.OffsetMin = new(safe.X + spare, safe.W);
        Rect.OffsetMax = new(-safe.Z - spare, -safe.Y);
    }
}
