using System.Numerics;

namespace Vorsk.Engine;

/// <summary>One ring of a tube that lies in the XY plane.</summary>
readonly record struct TubePoint(Vector2 Centre, Vector2 Side, float Radius);
