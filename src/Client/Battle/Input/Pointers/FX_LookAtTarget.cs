namespace Vorsk.Client;

/// <summary>Keeps its object turned to another one.</summary>
public sealed class FX_LookAtTarget : Component
{
    public Transform? Target { get; set; }

    protected override void Update()
    {
        if (Target.Alive()) Transform.LookAt(Target.Position);
    }
}
