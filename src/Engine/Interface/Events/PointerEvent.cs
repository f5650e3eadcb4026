using System.Numerics;

namespace Vorsk.Engine;

/// <summary>One finger or the mouse, as handlers see it. The same object goes on until the finger leaves.</summary>
public sealed class PointerEvent
{
    /// <summary>Number of the touch in <see cref="Input.Touches"/>; the mouse is 0.</summary>
    public int Finger { get; internal init; }

    /// <summary>In pixels from the lower left corner of the screen.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Pixels moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Notches of the mouse wheel.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>The frontmost object under the pointer.</summary>
    public SceneObject? Hit { get; internal set; }

    /// <summary>What took the press, and gets the release.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>What takes the drag.</summary>
    public SceneObject? Dragged { get; set; }

    public bool Dragging { get; internal set; }

    /// <summary>Whether a release will count as a click.</summary>
    public bool ClickPossible { get; set; }

    /// <summary>Whether a drag begins only after a few pixels; a handler of the potential drag may clear it.</summary>
    public bool UsesDragThreshold { get; set; } = true;

    internal List<SceneObject> Entered { get; } = [];
}
