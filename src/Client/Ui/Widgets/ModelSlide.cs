using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// A row of heroes of which one is shown. A swipe asks the page for another hero; the page has the row move once that one is there.
/// </summary>
public sealed class ModelSlide : InterfaceComponent
{
    /// <summary>A swipe crosses more than this share of the screen's width.</summary>
    const float DragShare = 0.15f;

    /// <summary>The row comes ever slower to its place; so near to it, it is there.</summary>
    const float Arrived = 0.002f;

    Vector3 offset, destination;
    Vector2 touchedAt;
    int total, current;
    bool isEnabled, isMoving;

    /// <summary>The share of the way that is covered in a second, as long as the row is as fast as at the beginning.</summary>
    public float MoveSpeed { get; set; } = 2;

    /// <summary>The player has swiped for another hero.</summary>
    public event Action? NextWanted, PreviousWanted;

    /// <param name="step">From the place of one hero to that of the next.</param>
    /// <param name="count">How many heroes stand in the row.</param>
    public void EnableSlide(Vector3 step, int count)
    {
        (offset, total, current) = (step, count, 0);
        destination = Transform.LocalPosition;
        (isEnabled, isMoving) = (true, false);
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

    protected override void Update()
    {
        if (!isEnabled) return;
        if (isMoving) Follow();
        else if (Interface.Input.Touches is [var touch])
        {
            if (touch.Phase == TouchPhase.Began) touchedAt = touch.Position;
            else if (touch.Phase == TouchPhase.Ended) Read(touch.Position - touchedAt);
        }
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
        var left = (destination - Transform.LocalPosition) * (1 - Math.Min(1, MoveSpeed * Time.Delta));
        isMoving = left.Length() > Arrived * offset.Length();
        Transform.LocalPosition = isMoving ? destination - left : destination;
    }
}
