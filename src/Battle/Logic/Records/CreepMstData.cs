namespace KelGameLogic;

/// <summary>A foe, a helper or a boss.</summary>
public sealed class CreepMstData : ModelMstData
{
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("ai_id_list"), RecordReference(typeof(AIMasterData), IsFollowed = false)] public uint[] AiIds { get; init; } = [];
    [StorageKey("is_boss")] public int IsBoss { get; init; }

    /// <summary>What the creep counts as.</summary>
    public ObjectTypeFlag Kind => IsBoss switch
    {
        0 => ObjectTypeFlag.Mob,
        1 or 2 => ObjectTypeFlag.Boss,
        3 => ObjectTypeFlag.NonCreep,
        _ => ObjectTypeFlag.None,
    };

    /// <summary>Values by creep level; past their end the plain value of the model holds.</summary>
    [StorageKey("hp_lvl_values")] public SkillProgressionData<uint>? HpByLevel { get; init; }
    [StorageKey("phy_atk_lvl_values")] public SkillProgressionData<FInt>? PhysicalAttackByLevel { get; init; }
    [StorageKey("mag_atk_lvl_values")] public SkillProgressionData<FInt>? MagicAttackByLevel { get; init; }
    [StorageKey("phy_def_lvl_values")] public SkillProgressionData<FInt>? PhysicalDefenseByLevel { get; init; }
    [StorageKey("mag_def_lvl_values")] public SkillProgressionData<FInt>? MagicDefenseByLevel { get; init; }

    /// <summary>Performed when the creep dies; 0 for none.</summary>
    [StorageKey("dead_action_id"), RecordReference(typeof(ActionData))] public uint DeathActionId { get; init; }

    public override FInt GetPhysicalAttack(in GrowthIndices at) => At(PhysicalAttackByLevel, at, PhysicalAttack);
    public override FInt GetMagicAttack(in GrowthIndices at) => At(MagicAttackByLevel, at, MagicAttack);
    public override FInt GetPhysicalDefense(in GrowthIndices at) => At(PhysicalDefenseByLevel, at, PhysicalDefense);
    public override FInt GetMagicDefense(in GrowthIndices at) => At(MagicDefenseByLevel, at, MagicDefense);
    public override uint GetMaxHp(in GrowthIndices at) => At(HpByLevel, at, Hp);

    static T At<T>(SkillProgressionData<T>? table, in GrowthIndices at, T plain) where T : struct =>
        table?.Values is { } values && at.Level < values.Length ? values[at.Level] : plain;
}
