namespace KelGameLogic;

/// <summary>Does nothing in a battle: it holds a text for a skill's description.</summary>
public sealed class DescriptionData : SkillEffectData
{
    [StorageKey("description")] public string Description { get; init; } = "";
    [StorageKey("desc_progression")] public TextProgressionData? DescriptionByLevel { get; init; }

    /// <summary>Past the end of the texts the common one holds.</summary>
    public override string? Describe(DescriptionVariableType type, int levelIndex)
    {
        string[] texts = DescriptionByLevel?.Values ?? [];
        return levelIndex < texts.Length && texts[levelIndex] != "" ? texts[levelIndex] : Description;
    }

    public override void Apply(GameState state, in ActionContext context) { }
}

/// <summary>Texts by level.</summary>
[Shared]
public sealed class TextProgressionData
{
    [StorageKey("progression_values")] public string[]? Values { get; init; }
}
