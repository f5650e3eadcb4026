namespace Vorsk.Engine.Tests;

/// <summary>Notes every hook call, with the name of its object, in a list shared by a test.</summary>
public sealed class Recorder : Component
{
    public List<string> Calls { get; set; } = [];

    protected override void Created() => Note("created");
    protected override void Activated() => Note("activated");
    protected override void Started() => Note("started");
    protected override void PhysicsStep() => Note("physics");
    protected override void Update() => Note("update");
    protected override void LateUpdate() => Note("late");
    protected override void Deactivated() => Note("deactivated");
    protected override void Removed() => Note("removed");

    void Note(string hook) => Calls.Add($"{Name} {hook}");
}
