/*
 * Holds the player's battle settings in memory and carries them to and from a JSON file in the
 * persistent data folder. The first use of Instance runs the constructor, which reads the file
 * through Init and DeserializeSettings. Setting a property changes memory only: it reaches the
 * disk with SaveToFile, and calling Init before that drops it. A setting that is to be kept needs
 * the same key in Serialize and DeserializeSettings.
 */
using KelGameLogic;
using static Vorsk.Client.LocalFileManager;

namespace Vorsk.Client;

/// <summary>What the player chose for battles, kept between starts.</summary>
public sealed class PlayerSaveDataSingleton
{
    const string FileName = "SettingsSave.sav";

    /// <summary>Pixels per inch where nothing else is known.</summary>
    const float UsualDensity = 96;

    public PlayerSaveDataSingleton() => Init();

    public static PlayerSaveDataSingleton Instance => SingleInstances.Get<PlayerSaveDataSingleton>();

    /// <summary>Health of heroes in numbers.</summary>
    public bool NumericHeroHP { get; set; }
    /// <summary>Rest of skills in numbers.</summary>
    public bool NumericSkillCD { get; set; }
    public bool ScalableHPBar { get; set; }
    public bool HintsDisplay { get; set; }
    public bool QuickCast { get; set; }
    public bool SelfCastByTap { get; set; }
    public bool ShowEmotesAll { get; set; }
    /// <summary>
    /// Stored unchanged under emotes_enemy, so true in the file means disabled, not shown.
    /// </summary>
    public bool DisableEmotesEnemy { get; set; }
    /// <summary>Holds until the program ends; every start begins with yes.</summary>
    public bool TapToMove { get; set; }

    /// <summary>Reads the file anew; what it lacks gets its usual value.</summary>
    public void Init() => DeserializeSettings(LoadIfIntact(FileName, RelativePaths.PersistentDataPath));

    public void SaveToFile() => Save(FileName, JsonText.ToJson(Serialize()), RelativePaths.PersistentDataPath);

    public Dictionary<string, object?> Serialize() => new()
    {
        ["numeric_hero_hp"] = NumericHeroHP,
        ["numeric_skill_cd"] = NumericSkillCD,
        ["scalable_hero_bar"] = ScalableHPBar,
        ["hints_display"] = HintsDisplay,
        ["quick_cast"] = QuickCast,
        ["self_cast_by_tap"] = SelfCastByTap,
        ["emotes_all"] = ShowEmotesAll,
        ["emotes_enemy"] = DisableEmotesEnemy,
        ["tap_to_move"] = TapToMove,
    };

    public void DeserializeSettings(string text)
    {
        var settings = JsonText.FromJson(text) ?? [];
        NumericHeroHP = Read("numeric_hero_hp", true);
        NumericSkillCD = Read("numeric_skill_cd", true);
        ScalableHPBar = Read("scalable_hero_bar", true);
        HintsDisplay = Read("hints_display", true);
        QuickCast = Read("quick_cast", false);
        SelfCastByTap = Read("self_cast_by_tap", false);
        ShowEmotesAll = Read("emotes_all", true);
        DisableEmotesEnemy = Read("emotes_enemy", false);
        TapToMove = true;

        // Accepts a bool, or a long where 0 is false and any other number true; a missing key,
        // null, text or a fraction gives the usual value.
        bool Read(string key, bool usual) => settings.GetValueOrDefault(key) switch
        {
            bool value => value,
            long number => number != 0,
            _ => usual,
        };
    }

    /// <summary>
    /// Both sides become inches before the length is taken: 1920 by 1080 pixels are 20 by 11.25
    /// inches, so about 22.9.
    /// </summary>
    public static float DeviceDiagonalSizeInInches() => (Interface.Current.Screen / UsualDensity).Length();
}
