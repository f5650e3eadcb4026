using System.Numerics;
using Touch = Vorsk.Engine.Touch;

namespace Vorsk.Client;

/// <summary>Makes touches that no finger did. One can make a whole series, with a little changed in between.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class TouchCreator
{
    public int Finger { get; set; }
    public Vector2 Position { get; set; }
    public Vector2 Delta { get; set; }
    public float DeltaTime { get; set; }
    public int Taps { get; set; }
    public TouchPhase Phase { get; set; }

    public Touch Create() => new(Finger, Position, Delta, DeltaTime, Taps, Phase);
}
