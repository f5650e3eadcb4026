namespace Vorsk.Client;

/// <summary>Draws the canvas of its object above the one that it lies in.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class UICanvasOverrideOrderFromParent : InterfaceComponent
{
    /// <summary>How far above.</summary>
    public int OffsetForOverride { get; set; }

    protected override void Started()
    {
        if (Get<Canvas>() is not { } canvas) return;
        canvas.OverridesOrder = true;
        canvas.Order = OrderAbove(canvas) + OffsetForOverride;
    }

    static int OrderAbove(Canvas own)
    {
        for (var at = own.Object; at is not null; at = at.Parent)
            if (at.Get<Canvas>() is { } canvas && (canvas.IsRoot || canvas.OverridesOrder && canvas != own)) return canvas.Order;
        return 0;
    }
}
