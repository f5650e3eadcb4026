namespace Vorsk.Client;

/// <summary>What the tools around battles take for granted.</summary>
/// <remarks>Spare: for code.</remarks>
public static class RTSConstant
{
    /// <summary>The platform whose content battles use.</summary>
    public const string PLATFORM = "android";

    public static string ReplayDirectory => DataFolder.Get("Replay");
}
