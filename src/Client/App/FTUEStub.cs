namespace Core;

/// <summary>What phones are asked before a new player begins. A desktop always says yes.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class FTUEStub
{
    /// <summary>Whether the connection is good enough.</summary>
    public bool GenericLagSimulator(float lagRate, float allowedRate) => true;
    public bool HasDevicePermissions() => true;
    public bool TryGetDevicePermissions() => true;
}
