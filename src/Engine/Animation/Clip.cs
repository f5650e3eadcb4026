namespace Vorsk.Engine;

/// <summary>
/// A named state of an animator: a motion, and when the animator goes to it or on from it. Shared by all that play it.
/// </summary>
public class Clip
{
    public required string Name { get; init; }

    /// <summary>Seconds at speed 1.</summary>
    public float Length { get; init; }
    public bool Loop { get; init; }
    public int Layer { get; init; }

    /// <summary>The parameter that multiplies the speed, or none.</summary>
    public string? SpeedParameter { get; init; }

    /// <summary>The animator goes to this clip when it holds.</summary>
    public Condition? When { get; init; }

    /// <summary>The clip that follows when this one is over.</summary>
    public string? Next { get; init; }

    /// <summary>Seconds that it takes to come in from another clip by <see cref="When"/> or <see cref="Next"/>.</summary>
    public float Fade { get; init; }
    public IReadOnlyList<ClipEvent> Events { get; init; } = [];

    /// <summary>Prepares the clip for the tree of one animator.</summary>
    protected internal virtual Motion Bind(SceneObject root) => Motion.None;
}

/// <summary>A call of an operation of the animator's object at a time of the clip.</summary>
/// <param name="Time">Seconds at speed 1.</param>
public sealed record ClipEvent(float Time, string Operation, object? Argument = null);

/// <summary>A clip that can move one particular tree.</summary>
public abstract class Motion
{
    public static Motion None { get; } = new Still();

    /// <summary>Keeps the present pose as the one that a fade starts from.</summary>
    public abstract void Capture();

    /// <param name="time">Seconds into the clip.</param>
    /// <param name="weight">1 shows the clip alone; less mixes it with the captured pose.</param>
    public abstract void Apply(float time, float weight);

    sealed class Still : Motion
    {
        public override void Capture() { }
        public override void Apply(float time, float weight) { }
    }
}
