using System.Numerics;

namespace Vorsk.Engine;

/// <summary>One finger, or the mouse with its left button held, as it stands in this frame.</summary>
/// <param name="Finger">Stays the same from Began to Ended.</param>
/// <param name="Position">In pixels from the lower left corner, as cameras and rectangles count too.</param>
/// <param name="Delta">Pixels moved since the last frame.</param>
/// <param name="DeltaTime">Seconds since this touch last changed.</param>
/// <param name="Taps">2 for the second of two quick taps at one place, and so on.</param>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Delta, float DeltaTime, int Taps, TouchPhase Phase);
