namespace Vorsk.Client;

/// <summary>Stops the timeline above it until the player has read what was said there.</summary>
/// <remarks>Spare: for timelines.</remarks>
public sealed class DialoguePause : InterfaceComponent
{
    Timeline? director;
    bool isRead;

    /// <summary>The timeline sets it to no where it is to stop, and to yes again later.</summary>
    public bool Runs { get; set; } = true;

    /// <summary>Shown while it waits.</summary>
    public SceneObject? Sign { get; set; }

    public bool IsWaiting { get; private set; }

    protected override void Started() => director = GetInParents<Timeline>();

    protected override void Update()
    {
        // Nobody reads any more.
        if (Get<ChangeScene>() is { IsSkipped: true }) return;
        if (Runs) isRead = false;
        else if (!isRead) IsWaiting = true;
        if (IsWaiting && (Interface.Input.Touches.Count > 0 || Interface.Input.KeyDown(Key.Space)
            || Interface.Input.KeyDown(Key.Enter))) (isRead, IsWaiting) = (true, false);
        Sign?.ActiveSelf = IsWaiting;
        director?.Speed = IsWaiting ? 0 : 1;
    }
}
