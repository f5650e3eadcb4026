namespace KelGameLogic;

/// <summary>Who fights where: all that a battle is started with.</summary>
[Shared]
public sealed class BattleRoomInfoData
{
    public uint MissionID { get; set; }
    public bool IsAutoPlay { get; set; }
    public List<PlayerInfoData> PlayerInfoDataList { get; set; } = [];
}

[Shared]
public sealed class PlayerInfoData
{
    public uint PlayerID { get; set; } = 1;
    public uint TeamID { get; set; }
    public List<HeroData> HeroList { get; set; } = [];
}

[Shared]
public sealed class HeroData
{
    public uint HeroID { get; set; }
    public uint HeroLevel { get; set; } = 1;
    public uint HeroRank { get; set; } = 1;
    public uint HeroMastery { get; set; } = 1;
    public List<ActionInfoData>? GearList { get; set; }
    public List<ActionInfoData>? SkillList { get; set; }
}

/// <summary>An action with the level at which somebody has it.</summary>
public readonly record struct ActionInfoData(uint ActionID, uint ActionLevel)
{
    /// <summary>Place of the level in the tables of the action's records.</summary>
    public int LevelIndex => ActionLevel == 0 ? 1 : (int)ActionLevel - 1;
}
