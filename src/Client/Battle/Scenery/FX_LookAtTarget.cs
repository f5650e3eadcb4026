namespace Vorsk.Client;

/// <summary>Always faces something else.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class FX_LookAtTarget : Component
{
    public Transform? Target { get; set; }

    protected override void Update()
    {
        if (Target.Alive()) Transform.LookAt(Target.Position);
    }
}
