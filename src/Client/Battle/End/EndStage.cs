namespace Vorsk.Client;

/// <summary>Where the heroes stand after a battle, and the camera that sees them there.</summary>
public sealed class EndStage : Component
{
    [Child] public Camera EndCamera { get; private set; } = null!;

    /// <summary>One object for each hero's place.</summary>
    [Child] public SceneObject Stands { get; private set; } = null!;
}
