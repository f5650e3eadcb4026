using System.Globalization;

namespace Vorsk.Client;

/// <summary>Shows in the upper left corner how long frames take.</summary>
[Needs(typeof(Label))]
public sealed class FPSDisplay : InterfaceComponent
{
    static readonly Color TextColor = new(0, 0, 0.5f);
    float deltaTime;

    /// <summary>What stands there for a steady length of frames, in seconds.</summary>
    public static string TextFor(float seconds) =>
        string.Format(CultureInfo.InvariantCulture, "{0:0.0} ms ({1:0.} fps)", seconds * 1000, 1 / seconds);

    protected override void Update()
    {
        deltaTime += (Time.UnscaledDelta - deltaTime) * 0.1f;
        float scale = Object.GetInParents<Canvas>()?.Root.Scale ?? 1, height = (int)Interface.Screen.Y * 2 / 100 / scale;
        (Rect.FromLeft, Rect.FromTop, Rect.WidthRule, Rect.HeightRule) = (0, 0, Interface.Screen.X / scale, height);
        var label = Get<Label>()!;
        (label.Size, label.Color, label.Text) = (height, TextColor, TextFor(deltaTime));
    }
}
