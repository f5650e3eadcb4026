using System.Numerics;

namespace Vorsk.Client;

/// <summary>Slides the whole screen up as far as an on-screen keyboard covers the field that is typed into.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class InputfieldSlideScreen : InterfaceComponent
{
    /// <summary>The field that is typed into; it says so anew in every frame.</summary>
    [NotAuthored]
    public RectTransform? Field { get; set; }

    /// <summary>Null on a machine with real keys.</summary>
    static IScreenKeyboard? Keyboard => SingleInstances.Find<IScreenKeyboard>();

    protected override void LateUpdate()
    {
        Rect.Shift = default;
        if (Field.Alive() && Keyboard is { CoveredHeight: > 0 and var covered })
        {
            var edge = Field.ToScreen(Field.Rect.Min);
            float unit = Rect.ToScreen(Vector2.UnitY).Y - Rect.ToScreen(Vector2.Zero).Y;
            Rect.Shift = new(0, Math.Max(0, covered - edge.Y) / unit);
        }
        Field = null;
    }
}
