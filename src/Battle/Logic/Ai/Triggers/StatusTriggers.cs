namespace KelGameLogic;

/// <summary>The owner bears a status.</summary>
public sealed class StatusEffectTriggerData : TriggerNodeData
{
    [StorageKey("bool_status_effect_enum")] public StatusKind Status { get; init; }

    public override bool Holds(GameState state, AIInstance ai) => state.Find<UnitState>(ai.Owner.Id)?.HasStatus(Status) == true;
}

/// <summary>A status of the owner has been applied so many times, or a multiple of that.</summary>
public sealed class StackTriggerData : TriggerNodeData
{
    [StorageKey("bool_status_effect_enum")] public StatusKind Status { get; init; }

    /// <summary>0 always holds.</summary>
    [StorageKey("stack_to_trigger")] public uint Stacks { get; init; }

    public override bool Holds(GameState state, AIInstance ai)
    {
        if (state.Find<UnitState>(ai.Owner.Id) is not { } owner) return false;
        uint count = (uint)owner.GetStackCount(Status);
        return Stacks == 0 || (count != 0 && count % Stacks == 0);
    }
}
