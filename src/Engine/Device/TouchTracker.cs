using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Turns single events into one state per finger and frame. A tap shorter than a frame still begins in one frame and
/// ends in the next: what a finger did after its change of the frame waits.
/// </summary>
sealed class TouchTracker
{
    const float TapSeconds = 0.3f;
    const float TapPixels = 40;

    /// <summary>
    /// A longer frame counts as this long: whoever taps meanwhile hasn't seen yet what his last tap did.
    /// </summary>
    const float LongestFrame = 0.1f;

    readonly record struct Change(int Finger, Vector2 Position, TouchPhase Phase);

    readonly List<Touch> touches = [];
    readonly List<Change> pending = [];
    readonly List<int> settled = [];
    (Vector2 Position, int Count) lastTap;
    float sinceTap;

    public IReadOnlyList<Touch> Current => touches;

    public void Add(int finger, Vector2 position, TouchPhase phase) => pending.Add(new(finger, position, phase));

    /// <summary>Ends what is still down. What was let go before counts, though its frame has yet to come.</summary>
    public void CancelAll()
    {
        for (int i = pending.Count - 1; i >= 0; i--) Add(pending[i].Finger, pending[i].Position, TouchPhase.Canceled);
        foreach (var touch in touches) Add(touch.Finger, touch.Position, TouchPhase.Canceled);
    }

    public void NextFrame(float seconds)
    {
        sinceTap += Math.Min(seconds, LongestFrame);
        for (int i = touches.Count - 1; i >= 0; i--)
        {
            var touch = touches[i];
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) touches.RemoveAt(i);
            else touches[i] = touch with { Phase = TouchPhase.Stationary, Delta = default, DeltaTime = seconds };
        }
        settled.Clear();
        int kept = 0;
        for (int i = 0; i < pending.Count; i++)
            if (!Apply(pending[i], seconds)) pending[kept++] = pending[i];
        pending.RemoveRange(kept, pending.Count - kept);
    }

    /// <summary>False when the finger has already begun or ended in this frame.</summary>
    bool Apply(Change change, float seconds)
    {
        if (settled.Contains(change.Finger)) return false;
        int at = touches.FindIndex(t => t.Finger == change.Finger);
        if (change.Phase == TouchPhase.Began)
        {
            if (at >= 0) return true;
            touches.Add(new(change.Finger, change.Position, default, seconds, CountTaps(change.Position), TouchPhase.Began));
            settled.Add(change.Finger);
        }
        else if (at >= 0)
        {
            var touch = touches[at];
            touches[at] = touch with
            {
                Position = change.Position,
                Delta = touch.Delta + change.Position - touch.Position,
                Phase = change.Phase,
            };
            if (change.Phase != TouchPhase.Moved) settled.Add(change.Finger);
        }
        return true;
    }

    int CountTaps(Vector2 position)
    {
        bool again = sinceTap <= TapSeconds && Vector2.Distance(position, lastTap.Position) <= TapPixels;
        (lastTap, sinceTap) = ((position, again ? lastTap.Count + 1 : 1), 0);
        return lastTap.Count;
    }
}
