using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// A window onto a row of heroes of which one is shown. A swipe over it asks the page for another hero; the page has the row move
/// once that one is there.
/// </summary>
public sealed class ModelSlide : InterfaceComponent, IPointerDown, IPointerUp
{
    /// <summary>A swipe crosses more than this share of the screen's width.</summary>
    const float DragShare = 0.15f;

    /// <summary>The row comes ever slower to its place; so near to it, it is there.</summary>
    const float Arrived = 0.002f;

    Vector3 offset, destination;
    Vector2 touchedAt;
    int total, current;
    bool isEnabled, isMoving;

    /// <summary>What moves.</summary>
    [Child] public SceneObject Moving { get; set; } = null!;

    /// <summary>The share of the way that is covered in a second, as long as the row is as fast as at the beginning.</summary>
    public float MoveSpeed { get; set; } = 2;

    /// <summary>The player has swiped for another hero.</summary>
    public event Action? NextWanted, PreviousWanted;

    /// <param name="step">How far the row moves from one hero to the next.</param>
    /// <param name="count">How many heroes stand in the row.</param>
    public void EnableSlide(Vector3 step, int count)
    {
        (offset, total, current) = (step, count, 0);
        destination = Moving.Transform.LocalPosition;
        (isEnabled, isMoving) = (true, false);
    }

    /// <summary>The window has another size, and the heroes stand farther from each other or nearer.</summary>
    public void Resize(Vector3 step)
    {
        destination += (step - offset) * current;
        offset = step;
        Moving.Transform.LocalPosition = destination;
        isMoving = false;
    }

    public void DisableSlide() => isEnabled = false;

    /// <summary>Moves on to the next hero.</summary>
    public void SwipeRight()
    {
        if (current < total - 1) Move(1);
    }

    public void SwipeLeft()
    {
        if (current > 0) Move(-1);
    }

    public void OnPointerDown(PointerEvent e) => touchedAt = e.Position;

    public void OnPointerUp(PointerEvent e)
    {
        if (isEnabled && !isMoving) Read(e.Position - touchedAt);
    }

    protected override void Update()
    {
        if (isEnabled && isMoving) Follow();
    }

    void Move(int heroes)
    {
        current += heroes;
        destination += offset * heroes;
        isMoving = true;
    }

    void Read(Vector2 way)
    {
        float aside = Math.Abs(way.X);
        if (aside <= DragShare * Interface.Screen.X || aside <= Math.Abs(way.Y)) return;
        if (way.X > 0) NextWanted?.Invoke();
        else PreviousWanted?.Invoke();
    }

    void Follow()
    {
        var left = (destination - Moving.Transform.LocalPosition) * (1 - Math.Min(1, MoveSpeed * Time.Delta));
        isMoving = left.Length() > Arrived * offset.Length();
        Moving.Transform.LocalPosition = isMoving ? destination - left : destination;
    }
}
