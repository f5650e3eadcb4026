namespace Vorsk.Engine;

/// <summary>The machine lacks something the game needs; the message is one sentence for the player.</summary>
public sealed class DeviceException(string message) : Exception(message);
