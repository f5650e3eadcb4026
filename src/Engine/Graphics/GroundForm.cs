namespace Vorsk.Engine;

public enum GroundForm
{
    Circle,
    /// <summary>A part of a circle or ring, opening forwards.</summary>
    Fan,
    /// <summary>Reaches forwards from its place.</summary>
    Rectangle,
}
