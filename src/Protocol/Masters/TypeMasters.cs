namespace Tamrel.Vorsk.GameData.Model;

/// <summary>The name of a number that other tables use.</summary>
public abstract record TypeMaster
{
    public int Id { get; set; }
    public string Name { get; set; } = "";
}

public sealed record AlignmentMaster : TypeMaster;
public sealed record DayMaster : TypeMaster;
public sealed record DialogueModeMaster : TypeMaster;
public sealed record DialogueTypeMaster : TypeMaster;
public sealed record DifficultyMaster : TypeMaster;
public sealed record EnemyTypeMaster : TypeMaster;
public sealed record GenderMaster : TypeMaster;
public sealed record HeroSkillTypeMaster : TypeMaster;
public sealed record HeroTypeMaster : TypeMaster;
public sealed record InventoryTabMaster : TypeMaster;
public sealed record IpMaster : TypeMaster;
public sealed record ItemTypeMaster : TypeMaster;
public sealed record LineupLimitTypeMaster : TypeMaster;
public sealed record MissionNodeTypeMaster : TypeMaster;
public sealed record MissionScheduleTypeMaster : TypeMaster;
public sealed record MissionTypeMaster : TypeMaster;
public sealed record ShardTypeMaster : TypeMaster;
public sealed record ShopCostTypeMaster : TypeMaster;
public sealed record ShopDisplayTypeMaster : TypeMaster;
public sealed record ShopHeaderMaster : TypeMaster;
public sealed record ShopItemEffectTypeMaster : TypeMaster;
public sealed record ShopItemPackConditionTypeMaster : TypeMaster;
public sealed record ShopLimitTypeMaster : TypeMaster;
public sealed record ShopSubHeaderMaster : TypeMaster;

public sealed record RewardTypeMaster : TypeMaster
{
    public string Description { get; set; } = "";
}

public sealed record TaskPeriodTypeMaster : TypeMaster
{
    public string Description { get; set; } = "";
}
