namespace Vorsk.Client;

/// <summary>A team of three heroes that nobody steers.</summary>
public sealed class AIHeroesDataAsset : Asset
{
    public HeroSimulationData Hero1 { get; set; } = new();
    public HeroSimulationData Hero2 { get; set; } = new();
    public HeroSimulationData Hero3 { get; set; } = new();
}

[Authored]
public sealed class HeroSimulationData
{
    public uint HeroID { get; set; }
    public uint HeroRank { get; set; } = 1;
    public uint HeroLevel { get; set; } = 1;

    /// <summary>How good his gear is, as a share of what players have at his level.</summary>
    public float StatsMultiplier { get; set; } = 1;
}
