namespace Tamrel.VORTL.Plugins;

/// <summary>Where the game learns which servers to use.</summary>
public sealed class VORTLConfiguration : Asset
{
    /// <summary>The address below which the settings of each build lie.</summary>
    public string BaseUrl { get; set; } = "";

    /// <summary>Used when no other source names an environment.</summary>
    public string DefaultEnvironmentId { get; set; } = "";
    public string DefaultMetaServerUrl { get; set; } = "";
}
