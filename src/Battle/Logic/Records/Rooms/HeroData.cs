namespace KelGameLogic;

/// <summary>A hero as a player has raised it.</summary>
[Shared]
public sealed class HeroData : RoomRecord
{
    [StorageKey("sel_hero_id")] public uint HeroID { get; set; }
    [StorageKey("sel_hero_lv")] public uint HeroLevel { get; set; } = 1;
    [StorageKey("sel_hero_skin_id")] public uint SkinID { get; set; }
    [StorageKey("sel_hero_rank")] public uint HeroRank { get; set; } = 1;
    [StorageKey("sel_hero_mastery")] public uint HeroMastery { get; set; } = 1;

    [StorageKey("passive_list")]
    public List<ActionInfoData> GearList { get; set => field = WithoutEmptyOnes(value, "gear"); } = [];

    [StorageKey("skill_list")]
    public List<ActionInfoData> SkillList { get; set => field = WithoutEmptyOnes(value, "skill"); } = [];

    List<ActionInfoData> WithoutEmptyOnes(List<ActionInfoData> actions, string kind)
    {
        if (actions.TrueForAll(action => action.ActionID != 0)) return actions;
        LogicLog.Warning($"{kind} for {HeroID} with 0 action id");
        return actions.FindAll(action => action.ActionID != 0);
    }
}

/// <summary>An action with the level at which somebody has it.</summary>
public readonly record struct ActionInfoData(
    [property: StorageKey("action_id")] uint ActionID,
    [property: StorageKey("level")] uint ActionLevel)
{
    /// <summary>Place of the level in the tables of the action's records.</summary>
    public int LevelIndex => ActionLevel == 0 ? 1 : (int)ActionLevel - 1;
}
