using System.Numerics;

namespace Vorsk.Client;

/// <summary>A designed move of its piece of interface, to be started by an event of a template or by code.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class UIMovementController : InterfaceComponent
{
    public Curve? Curve { get; set; }
    public Vector2 StartPos { get; set; }
    public Vector2 EndPos { get; set; }

    /// <summary>Seconds.</summary>
    public float Length { get; set; }

    public void StartMovement()
    {
        if (Object.ActiveSelf) GenerateFlow().Start(this);
    }

    public Flow GenerateFlow() => new UIMoveFlow(Rect, StartPos, EndPos, Length, Curve);
}
