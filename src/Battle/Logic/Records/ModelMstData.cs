namespace KelGameLogic;

/// <summary>What heroes and creeps have in common.</summary>
[Shared]
public abstract class ModelMstData
{
    [StorageKey("name")] public string Name { get; init; } = "";

    /// <summary>Size for aiming and hits.</summary>
    [StorageKey("model_radius")] public FInt HitRadius { get; init; }

    /// <summary>Size for pushing and contact.</summary>
    [StorageKey("collision_radius")] public FInt CollisionRadius { get; init; }

    [StorageKey("mass")] public uint Mass { get; init; }
    [StorageKey("passive_action_id")] public uint PassiveActionId { get; init; }
    [StorageKey("auto_attack_handle")] public AutoAttackHandleData? AutoAttackHandle { get; init; }
    [StorageKey("model_type")] public ModelType ModelType { get; init; }
    [StorageKey("move_action_id")] public uint MoveActionId { get; init; }
}

public sealed class HeroMstData : ModelMstData
{
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("roll_action_id")] public uint DodgeActionId { get; init; }
}

public sealed class CreepMstData : ModelMstData
{
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("is_boss")] public int IsBoss { get; init; }
}
