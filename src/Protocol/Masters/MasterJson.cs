using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Tamrel.Vorsk.GameData.Model.Derived;

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>Reads and writes tables as lists of rows, with code that the compiler has written.</summary>
[JsonSourceGenerationOptions(DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(List<AlignmentMaster>))]
[JsonSerializable(typeof(List<ChallengeMaster>))]
[JsonSerializable(typeof(List<DayMaster>))]
[JsonSerializable(typeof(List<DialogueMaster>))]
[JsonSerializable(typeof(List<DialogueModeMaster>))]
[JsonSerializable(typeof(List<DialogueTypeMaster>))]
[JsonSerializable(typeof(List<DifficultyMaster>))]
[JsonSerializable(typeof(List<EnemyMaster>))]
[JsonSerializable(typeof(List<EnemyTypeMaster>))]
[JsonSerializable(typeof(List<FeatureMaster>))]
[JsonSerializable(typeof(List<GenderMaster>))]
[JsonSerializable(typeof(List<HeroGearGrowthMaster>))]
[JsonSerializable(typeof(List<HeroGearMaster>))]
[JsonSerializable(typeof(List<HeroLevelGrowthMaster>))]
[JsonSerializable(typeof(List<HeroLevelMaster>))]
[JsonSerializable(typeof(List<HeroMaster>))]
[JsonSerializable(typeof(List<HeroMasteryCostMaster>))]
[JsonSerializable(typeof(List<HeroMasteryGrowthMaster>))]
[JsonSerializable(typeof(List<HeroRankCostMaster>))]
[JsonSerializable(typeof(List<HeroRankGrowthMaster>))]
[JsonSerializable(typeof(List<HeroRankToShardNumMaster>))]
[JsonSerializable(typeof(List<HeroSkillGrowthMaster>))]
[JsonSerializable(typeof(List<HeroSkillMaster>))]
[JsonSerializable(typeof(List<HeroSkillTypeMaster>))]
[JsonSerializable(typeof(List<HeroTypeMaster>))]
[JsonSerializable(typeof(List<InventoryTabMaster>))]
[JsonSerializable(typeof(List<IpMaster>))]
[JsonSerializable(typeof(List<ItemLocationMaster>))]
[JsonSerializable(typeof(List<ItemMaster>))]
[JsonSerializable(typeof(List<ItemTypeMaster>))]
[JsonSerializable(typeof(List<LineupLimitTypeMaster>))]
[JsonSerializable(typeof(List<LineupMaster>))]
[JsonSerializable(typeof(List<LoginBonusMaster>))]
[JsonSerializable(typeof(List<LootMaster>))]
[JsonSerializable(typeof(List<MetricMaster>))]
[JsonSerializable(typeof(List<MissionMaster>))]
[JsonSerializable(typeof(List<MissionNodeTypeMaster>))]
[JsonSerializable(typeof(List<MissionScheduleEntryMaster>))]
[JsonSerializable(typeof(List<MissionScheduleMaster>))]
[JsonSerializable(typeof(List<MissionScheduleTypeMaster>))]
[JsonSerializable(typeof(List<MissionTypeMaster>))]
[JsonSerializable(typeof(List<NpcMaster>))]
[JsonSerializable(typeof(List<PlayerLevelMaster>))]
[JsonSerializable(typeof(List<RecommendedHeroMaster>))]
[JsonSerializable(typeof(List<RewardLineupMaster>))]
[JsonSerializable(typeof(List<RewardMaster>))]
[JsonSerializable(typeof(List<RewardTypeMaster>))]
[JsonSerializable(typeof(List<ServerRules>))]
[JsonSerializable(typeof(List<ShardTypeMaster>))]
[JsonSerializable(typeof(List<ShopCostTypeMaster>))]
[JsonSerializable(typeof(List<ShopDisplayTypeMaster>))]
[JsonSerializable(typeof(List<ShopGroupMaster>))]
[JsonSerializable(typeof(List<ShopHeaderMaster>))]
[JsonSerializable(typeof(List<ShopItemEffectTypeMaster>))]
[JsonSerializable(typeof(List<ShopItemPackConditionTypeMaster>))]
[JsonSerializable(typeof(List<ShopItemPackMaster>))]
[JsonSerializable(typeof(List<ShopLimitTypeMaster>))]
[JsonSerializable(typeof(List<ShopLineupMaster>))]
[JsonSerializable(typeof(List<ShopMaster>))]
[JsonSerializable(typeof(List<ShopSubHeaderMaster>))]
[JsonSerializable(typeof(List<TaskMaster>))]
[JsonSerializable(typeof(List<TaskPeriodTypeMaster>))]
[JsonSerializable(typeof(List<WorldMaster>))]
public sealed partial class MasterJson : JsonSerializerContext
{
    /// <exception cref="JsonException">That is no table of this kind.</exception>
    public static List<T> Read<T>(ReadOnlySpan<byte> text) => JsonSerializer.Deserialize(text, Of<T>()) ?? [];

    public static byte[] Write<T>(List<T> rows) => JsonSerializer.SerializeToUtf8Bytes(rows, Of<T>());

    static JsonTypeInfo<List<T>> Of<T>() => (JsonTypeInfo<List<T>>)(Default.GetTypeInfo(typeof(List<T>))
        ?? throw new InvalidOperationException($"{typeof(T).Name} is no table."));
}
