namespace Tamrel.Vorsk.GameData.Model;

/// <summary>The kinds of missions, as MissionTypeMaster, MissionNodeTypeMaster and FeatureMaster number them.</summary>
public static class MissionTypes
{
    public const int Story = 1, Daily = 2, Showdown = 3;

    /// <summary>Missions of the story: small ones are won once, main ones again and again.</summary>
    public const int SmallNode = 1, MainNode = 2;

    /// <summary>What has to be unlocked for missions of a type.</summary>
    public static long? FeatureOf(int type) => type switch { Daily => 1, Showdown => 2, _ => null };
}
