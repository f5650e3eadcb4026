using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Shows a part of a larger content, which the pointer moves. It never moves past its ends, and keeps its share of the way between
/// them when the window is turned.
/// </summary>
public sealed class ScrollView : InterfaceComponent, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IWheel, IDirected
{
    /// <summary>How much of its speed a thrown content keeps after a second.</summary>
    const float SpeedKept = 0.08f;
    /// <summary>A held one forgets most of the speed that it had a twentieth of a second ago.</summary>
    const float Forgetting = 25;
    /// <summary>Units per notch of the mouse wheel.</summary>
    const float WheelStep = 180;
    const float SlowestSpeed = 10;
    Vector2 grabbed, pulled, speed;

    /// <summary>The finger that moves the content. Others have no part in it.</summary>
    PointerEvent? holder;

    /// <summary>The window's size, and which part was seen in it.</summary>
    (Vector2 Window, Vector2 Part)? last;

    public event Action<Vector2>? Scrolled;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Goes on moving for a while when it is let go.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>The part that is seen; the object's own rectangle if nothing else is said.</summary>
    [Child(Optional = true)]
    public RectTransform? Viewport { get; set; }

    /// <summary>What moves, directly below the viewport.</summary>
    [Child(Optional = true)]
    public RectTransform? Content { get; set; }

    /// <summary>In units per second.</summary>
    [NotAuthored]
    public Vector2 Speed { get => speed; set => speed = value; }

    /// <summary>Which part is seen, from (0, 0) for the lower left end to (1, 1) for the upper right one.</summary>
    [NotAuthored]
    public Vector2 NormalizedPosition
    {
        get
        {
            var hidden = Hidden;
            var start = View.Min - ContentArea.Min;
            return new(hidden.X > 0 ? start.X / hidden.X : 0, hidden.Y > 0 ? start.Y / hidden.Y : 1);
        }
        set
        {
            speed = pulled = default;
            Move(WayTo(value));
        }
    }

    public bool Takes(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y) ? Horizontal : Vertical;

    public void OnInitializePotentialDrag(PointerEvent e) => speed = default;

    public void OnBeginDrag(PointerEvent e)
    {
        if (holder is not null) return;
        holder = e;
        // On a slow machine the finger has come far by now.
        grabbed = Frame.FromScreen(e.Position - e.Delta);
    }

    public void OnDrag(PointerEvent e)
    {
        if (holder != e) return;
        var at = InView(e);
        var by = OnAxes(at - grabbed);
        grabbed = at;
        Move(by);
        pulled += by;
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (holder == e) holder = null;
    }

    public void OnWheel(PointerEvent e)
    {
        speed = default;
        Move(OnAxes(new Vector2(-e.Wheel.X, -e.Wheel.Y) * WheelStep));
    }

    protected override void Deactivated() => (holder, pulled, speed) = (null, default, default);

    protected override void LateUpdate()
    {
        if (!Content.Alive()) return;
        if (last is { } before && before.Window != Interface.Screen)
        {
            // What differs in this shape has changed already, but nothing has its new place.
            LayoutPass.Run(GetInParents<Canvas>()!.Root.Object);
            Place(WayTo(before.Part));
        }
        Scroll();
        last = (Interface.Screen, NormalizedPosition);
    }

    void Scroll()
    {
        float seconds = Math.Max(0.001f, Scene.Clock.UnscaledDelta);
        if (holder is not null || pulled != default)
        {
            // Over some time, so that a finger that rests before it leaves throws nothing.
            var newest = Vector2.Lerp(pulled / seconds, speed, MathF.Exp(-Forgetting * seconds));
            // One that has just left moved for a part of the frame only, and wasn't slower for that.
            if (holder is not null || newest.LengthSquared() > speed.LengthSquared()) speed = newest;
            pulled = default;
            return;
        }
        if (speed == default || !Inertia)
        {
            // The content or the viewport may have changed its size.
            Move(default);
            return;
        }
        var former = speed;
        speed *= MathF.Pow(SpeedKept, seconds);
        // It slows down within the frame, too, which may be a long one.
        bool moves = Move((speed - former) / MathF.Log(SpeedKept));
        if (!moves || speed.LengthSquared() < SlowestSpeed * SlowestSpeed) speed = default;
    }

    RectTransform Frame => Viewport.Alive() ? Viewport : Rect;
    Rect View => Frame.Rect;

    /// <summary>The content's rectangle in the viewport's space.</summary>
    Rect ContentArea
    {
        get
        {
            if (!Content.Alive()) return View;
            var place = Content.LocalPosition - new Vector3(Content.Shift, 0);
            var scale = new Vector2(Content.LocalScale.X, Content.LocalScale.Y);
            var rect = Content.Rect;
            return new(new Vector2(place.X, place.Y) + rect.Min * scale, rect.Size * scale);
        }
    }

    /// <summary>How much of the content is out of sight on each axis.</summary>
    Vector2 Hidden => Vector2.Max(ContentArea.Size - View.Size, Vector2.Zero);

    Vector2 WayTo(Vector2 part) => View.Min - ContentArea.Min - Hidden * Vector2.Clamp(part, Vector2.Zero, Vector2.One);

    /// <summary>Moves the content as far as its ends allow; false if it can't move.</summary>
    bool Move(Vector2 by)
    {
        if (!Place(by)) return false;
        Scrolled?.Invoke(NormalizedPosition);
        return true;
    }

    bool Place(Vector2 by)
    {
        if (!Content.Alive()) return false;
        Rect view = View, area = ContentArea;
        // Content that is smaller than the view stands at its upper left corner.
        float x = area.Width <= view.Width ? view.X : Math.Clamp(area.X + by.X, view.MaxX - area.Width, view.X);
        float top = view.MaxY - area.Height;
        float y = area.Height <= view.Height ? top : Math.Clamp(area.Y + by.Y, top, view.Y);
        var moved = OnAxes(new Vector2(x, y) - area.Min);
        if (moved.LengthSquared() < 1e-6f) return false;
        Content.AnchoredPosition += moved;
        StandOnPixels();
        return true;
    }

    /// <summary>Between two pixels, texts and pictures would tremble against each other while they move.</summary>
    void StandOnPixels()
    {
        Content!.Shift = default;
        var (place, scale) = (Content.Position, Content.WorldScale);
        if (scale.X <= 0 || scale.Y <= 0) return;
        // Along the other axis it stands as its page does, which may still be on its way.
        Content.Shift = OnAxes(new((MathF.Round(place.X) - place.X) / scale.X, (MathF.Round(place.Y) - place.Y) / scale.Y));
    }

    Vector2 InView(PointerEvent e) => Frame.FromScreen(e.Position);

    Vector2 OnAxes(Vector2 by) => new(Horizontal ? by.X : 0, Vertical ? by.Y : 0);
}
