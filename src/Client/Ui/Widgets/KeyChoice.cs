using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// Lets the player go through the buttons of a page with the arrow keys, and use them with Enter or Space. Before one is chosen,
/// the page's last button counts: there stands what players want most and what does no harm.
/// </summary>
public sealed class KeyChoice : InterfaceComponent
{
    /// <summary>Units of the interface by which the frame stands out on each side.</summary>
    const float Margin = 10;

    /// <summary>What lies aside of the way counts as so much farther away.</summary>
    const float Aside = 3;

    static readonly (Key Key, Vector2 Way)[] ways =
        [(Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY), (Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX)];

    readonly List<Control> controls = [];

    /// <summary>Stands around the chosen button once the player has used an arrow key.</summary>
    [Child] readonly Image keyFrame = null!;

    Control? chosen;

    protected override void Activated() => Choose(null);

    protected override void Update()
    {
        if (chosen is { Running: false }) Choose(null);
        foreach (var (key, way) in ways)
            if (Interface.Input.KeyTyped(key)) Choose(chosen == null ? Last() : Next(way) ?? chosen);
        if (Interface.Input.KeyDown(Key.Enter) || Interface.Input.KeyDown(Key.Space)) Use(chosen ?? Last());
    }

    protected override void LateUpdate()
    {
        if (chosen != null) keyFrame.Rect.Surround(chosen.Rect, Margin);
    }

    void Choose(Control? control)
    {
        chosen = control;
        keyFrame.Object.ActiveSelf = control != null;
    }

    static void Use(Control? control)
    {
        if (control is Button button) button.Click();
        else if (control is Toggle { Usable: true } toggle) toggle.IsOn = !toggle.IsOn;
    }

    Control? Last() => Controls().FindLast(static control => control is Button { Usable: true });

    List<Control> Controls()
    {
        controls.Clear();
        Object.GetAll(controls);
        return controls;
    }

    /// <summary>The nearest usable control on a way from the chosen one.</summary>
    Control? Next(Vector2 way)
    {
        var from = chosen!.Rect.ScreenCentre();
        Control? nearest = null;
        float shortest = float.MaxValue;
        foreach (var control in Controls())
        {
            var path = control.Rect.ScreenCentre() - from;
            float ahead = Vector2.Dot(path, way), distance = ahead + Aside * (path - ahead * way).Length();
            if (ahead < 1 || distance >= shortest || !control.Usable) continue;
            (nearest, shortest) = (control, distance);
        }
        return nearest;
    }
}
