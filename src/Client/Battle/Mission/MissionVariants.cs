namespace Vorsk.Client;

/// <summary>Where and when missions are fought that repeat the script of another one.</summary>
public sealed class MissionVariants : Asset
{
    public List<MissionVariant> Variants { get; set; } = [];

    /// <param name="mission">The number in the mission's name.</param>
    public MissionLook Apply(MissionLook look, string mission)
    {
        foreach (var variant in Variants)
            if (variant.Of.Any(beginning => mission.StartsWith(beginning, StringComparison.Ordinal)))
                look = new() { Levels = [.. look.Levels.Skip(variant.From).Select(variant.Apply)] };
        return look;
    }
}

/// <summary>What is different in some missions. What is left out stays as it is.</summary>
[Authored("Variant")]
public sealed class MissionVariant
{
    /// <summary>How the numbers of these missions begin.</summary>
    public string[] Of { get; set; } = [];

    /// <summary>The level of the script with which they begin, counted from 0.</summary>
    public int From { get; set; }

    public string Objective { get; set; } = "";
    public ArenaTheme? Theme { get; set; }
    public Template? Surroundings { get; set; }
    public LevelVisualSetting? Light { get; set; }
    public Template? Weather { get; set; }

    public LevelLook Apply(LevelLook level)
    {
        var look = level.Copy();
        (look.Theme, look.Surroundings) = (Theme ?? level.Theme, Surroundings ?? level.Surroundings);
        (look.Light, look.Weather) = (Light ?? level.Light, Weather ?? level.Weather);
        if (Objective.Length > 0) look.Objective = Objective;
        return look;
    }
}
