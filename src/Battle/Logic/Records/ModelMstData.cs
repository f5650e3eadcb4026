/*
 * Holds the base values of a fighter as they are stored, with getters that take growth into
 * account. The getters here return the stored value and ignore the growth indices; a derived class
 * overrides those that grow. No id is declared here, so a derived class has to mark one before
 * MstMemberTable.IdOf works on its records.
 */
namespace KelGameLogic;

/// <summary>What heroes and creeps have in common.</summary>
[Shared]
public abstract class ModelMstData
{
    [StorageKey("name"), RecordNameMarker] public string Name { get; init; } = "";

    /// <summary>Size for aiming and hits.</summary>
    [StorageKey("model_radius")] public FInt HitRadius { get; init; }

    /// <summary>Size for pushing and contact.</summary>
    [StorageKey("collision_radius")] public FInt CollisionRadius { get; init; }

    [StorageKey("mass")] public uint Mass { get; init; }
    /// <summary>
    /// MstReferenceSet follows this id to collect the action too. Zero stands for none, as GetData
    /// returns null for it.
    /// </summary>
    [StorageKey("passive_action_id"), RecordReference(typeof(ActionData))] public uint PassiveActionId { get; init; }
    [StorageKey("auto_attack_handle")] public AutoAttackHandleData? AutoAttackHandle { get; init; }
    [StorageKey("model_type")] public ModelType ModelType { get; init; }
    [StorageKey("move_action_id"), RecordReference(typeof(ActionData))] public uint MoveActionId { get; init; }
    [StorageKey("disable_avoidance")] public bool DisableAvoidance { get; init; }
    [StorageKey("physical_attack")] public FInt PhysicalAttack { get; init; }
    [StorageKey("magic_attack")] public FInt MagicAttack { get; init; }
    [StorageKey("physical_defense")] public FInt PhysicalDefense { get; init; }
    [StorageKey("magic_defense")] public FInt MagicDefense { get; init; }

    /// <summary>Percent.</summary>
    [StorageKey("crit_chc")] public uint CriticalChance { get; init; }

    /// <summary>Percent of the normal damage.</summary>
    [StorageKey("crit_dmg")] public uint CriticalDamage { get; init; }

    [StorageKey("hp")] public uint Hp { get; init; }

    /// <summary>
    /// Read the value through this getter where growth counts; the property alone bypasses an
    /// override.
    /// </summary>
    public virtual FInt GetPhysicalAttack(in GrowthIndices at) => PhysicalAttack;
    public virtual FInt GetMagicAttack(in GrowthIndices at) => MagicAttack;
    public virtual FInt GetPhysicalDefense(in GrowthIndices at) => PhysicalDefense;
    public virtual FInt GetMagicDefense(in GrowthIndices at) => MagicDefense;
    public virtual uint GetMaxHp(in GrowthIndices at) => Hp;
}
