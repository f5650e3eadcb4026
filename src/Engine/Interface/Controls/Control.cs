using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Something that reacts to being touched, and shows whether it can be.</summary>
public abstract class Control : InterfaceComponent, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    /// <summary>Seconds.</summary>
    const float PressTime = 0.06f, ReleaseTime = 0.12f;
    bool held, over, shownOff;
    float sunk;

    public bool Interactable { get; set; } = true;

    /// <summary>Shows the state; the object's own image if nothing else is said.</summary>
    public Image? Target { get; set; }

    /// <summary>In place of the target's sprite while it is held down.</summary>
    public Sprite? PressedSprite { get; set; }

    /// <summary>In place of the target's sprite while it can't be used.</summary>
    public Sprite? OffSprite { get; set; }

    /// <summary>Over the texts and flat icons on it while it can't be used.</summary>
    public Color? OffText { get; set; }

    /// <summary>How far it goes down when it is held.</summary>
    public float PressDepth { get; set; }

    /// <summary>Whether it can be used, as far as it and the groups above it say.</summary>
    public bool Usable
    {
        get
        {
            if (!Interactable || !Running) return false;
            for (var at = Object; at is not null; at = at.Parent)
                if (at.Transform is RectTransform { Group.Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>Shows the control held down although no pointer holds it, as while its key is held.</summary>
    [NotAuthored]
    public bool HeldByKey { get; set; }

    /// <summary>Asked once for each press, before it takes effect.</summary>
    protected bool MayAct => Usable && Interface.Gate.Allows(this);

    public bool Held => HeldByKey || held && over;

    public virtual void OnPointerDown(PointerEvent e) => held = Usable;
    public virtual void OnPointerUp(PointerEvent e) => held = false;
    public virtual void OnPointerEnter(PointerEvent e) => over = true;
    public virtual void OnPointerExit(PointerEvent e) => over = false;

    protected override void Created() => Target ??= Get<Image>();

    /// <summary>Its first picture shows already whether it can be used.</summary>
    protected override void Activated() => ShowState();

    protected override void Deactivated()
    {
        (held, over, HeldByKey, sunk) = (false, false, false, 0);
        Rect.Shift = default;
    }

    protected override void Update()
    {
        ShowState();
        if (PressDepth > 0) Sink(Held);
    }

    void ShowState()
    {
        bool off = !Usable;
        if (off != shownOff && OffText is { } color)
        {
            ColorTexts(off ? color : null);
            ColorFlatIcons(off ? color : null);
        }
        shownOff = off;
        if (Target.Alive()) Target.Override = off ? OffSprite : Held ? PressedSprite : null;
    }

    /// <summary>Gives the texts directly on the control a colour, or their own one back.</summary>
    protected void ColorTexts(Color? color)
    {
        foreach (var child in Object.Children)
            if (child.Get<Label>() is { } label) label.Override = color;
    }

    /// <summary>Icons without a rim are part of the writing.</summary>
    void ColorFlatIcons(Color? color)
    {
        foreach (var child in Object.Children)
            if (child.Get<Image>() is { Rim: 0 } icon) icon.IconOverride = color;
    }

    void Sink(bool down)
    {
        if (sunk == (down ? 1 : 0)) return;
        float step = Scene.Clock.UnscaledDelta / (down ? PressTime : ReleaseTime);
        sunk = Math.Clamp(sunk + (down ? step : -step), 0, 1);
        Rect.Shift = new Vector2(0, -PressDepth * (down ? sunk : 1 - Ease.OutBack.At(1 - sunk)));
    }
}
