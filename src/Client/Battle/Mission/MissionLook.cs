namespace Vorsk.Client;

/// <summary>How a mission looks and sounds. Its file is named as that of its battle record.</summary>
[Authored("Mission")]
public sealed class MissionLook : Asset
{
    static readonly LevelLook Plain = new();

    /// <summary>What is said before and after a battle that no table of missions knows; 0 for nothing.</summary>
    public long PreBattleDialogue { get; set; }
    public long PostBattleDialogue { get; set; }

    /// <summary>In the order of play; the last one serves all that follow.</summary>
    public List<LevelLook> Levels { get; set; } = [];

    /// <summary>What the player is told during the battle, each when its condition holds.</summary>
    public List<BattleHint> Hints { get; set; } = [];

    public LevelLook Level(int index) => Levels.Count == 0 ? Plain : Levels[Math.Min(index, Levels.Count - 1)];
}

[Authored]
public sealed class LevelLook
{
    public ArenaTheme? Theme { get; set; }
    public ArenaPlan? Plan { get; set; }

    /// <summary>What the player reads of its goal; if nothing stands here, what is said of all goals of that kind.</summary>
    public string Objective { get; set; } = "";

    /// <summary>An icon that is inlaid in the ground, and tells the player where he is.</summary>
    public string Sign { get; set; } = "";

    /// <summary>What obstacles are made of, in the order of the battle record; the last one serves all that follow.</summary>
    public List<PropModel> Obstacles { get; set; } = [];

    /// <summary>The land around the field.</summary>
    public Template? Surroundings { get; set; }
    public LevelVisualSetting? Light { get; set; }

    /// <summary>What falls or flies over the field.</summary>
    public Template? Weather { get; set; }

    public SoundClip? Music { get; set; }

    /// <summary>The level's own introduction, before the heroes come.</summary>
    public Template? CutScene { get; set; }

    /// <summary>The name of a creep whose fall is told by one of these effects and one of these sounds besides its own.</summary>
    public string GreatFallOf { get; set; } = "";
    public List<Template> FallEffects { get; set; } = [];
    public List<string> FallSounds { get; set; } = [];

    internal LevelLook Copy() => (LevelLook)MemberwiseClone();
}
