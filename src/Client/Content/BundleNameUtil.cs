namespace Vorsk.Client;

/// <summary>The names of the bundles that hold the models of units, by their ids.</summary>
public static class BundleNameUtil
{
    public static string GetHeroAssetName(uint heroId) => $"hero_{heroId}_bundle";
    public static string GetNpcAssetName(uint npcId) => $"npc_{npcId}";
    public static string GetCreepAssetName(uint creepId) => $"creep_{creepId}";
}
