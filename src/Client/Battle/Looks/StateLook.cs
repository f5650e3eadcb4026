namespace Vorsk.Client;

/// <summary>How a unit looks in one kind of state, whatever action it belongs to.</summary>
[Authored]
public sealed class StateLook
{
    /// <summary>The name of the state's class.</summary>
    public string Of { get; set; } = "";
    public string Move { get; set; } = "idle";
    public MovePace Pace { get; set; }

    /// <summary>How high the unit gets in the course of the state.</summary>
    public float Height { get; set; }
    /// <summary>The part of that height at each part of the state; an even leap if left out.</summary>
    public Curve? HeightCurve { get; set; }
    /// <summary>Degrees by which the figure leans to where the state carries it.</summary>
    public float Lean { get; set; }
    /// <summary>
    /// Seconds that the camera takes to follow while the state carries the player's hero; the usual ones if left out.
    /// </summary>
    public float? CameraTime { get; set; }
    /// <summary>The figure turns to where the unit looks at once, not bit by bit.</summary>
    public bool TurnsAtOnce { get; set; }
    /// <summary>The figure fades away, to be somewhere else when the state is over.</summary>
    public bool Vanishes { get; set; }
    /// <summary>On a part of the unit while the state lasts.</summary>
    public Template? Effect { get; set; }
    public MODEL_HIT_BOX At { get; set; }

    /// <returns>A part of the height.</returns>
    internal float HeightAt(float progress) => HeightCurve?.At(progress) ?? 4 * progress * (1 - progress);
}

/// <summary>What decides how far a figure's move is. One that goes round and round always runs by itself.</summary>
public enum MovePace
{
    /// <summary>It runs by itself.</summary>
    Free,
    /// <summary>The same, as fast as the unit runs; a unit that doesn't get on stands.</summary>
    Steps,
    /// <summary>It begins and ends with the state.</summary>
    State,
    /// <summary>As a blow: the figure draws back, waits if there is time, and strikes when the state ends.</summary>
    Blow,
}

/// <summary>The looks of all kinds of states.</summary>
[Authored("StateLooks")]
public sealed class StateLooks : Asset
{
    public List<StateLook> States { get; set; } = [];
}
