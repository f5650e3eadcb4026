namespace KelGameLogic;

/// <summary>Chooses a unit around the owner. The graph goes on elsewhere when nobody is there.</summary>
public sealed class TargetingClosetData : TargetingNodeData
{
    /// <summary>What the target may be to the owner.</summary>
    [StorageKey("aim_type")] public TargetKind Kinds { get; init; }
    [StorageKey("max_action_range")] public FInt Range { get; init; }

    /// <summary>Note only where the unit stands, not the unit.</summary>
    [StorageKey("stay_at_first_pos")] public bool KeepsPosition { get; init; }

    /// <summary>How far the noted position may be off by chance, in whole units.</summary>
    [StorageKey("target_offset_x")] public uint OffsetX { get; init; }
    [StorageKey("target_offset_y")] public uint OffsetY { get; init; }

    [StorageKey("priority_type")] public TargetPriority Priority { get; init; }

    /// <summary>What <see cref="TargetPriority.NearestWithStatus"/> asks for.</summary>
    [StorageKey("status_effect_enum")] public StatusKind Status { get; init; }

    /// <summary>The node for when nobody was found.</summary>
    [StorageKey("return_false"), NodeReference] public uint NotFoundNodeId { get; init; }

    /// <summary>Units so near are left out.</summary>
    [StorageKey("deadzone_radius")] public FInt DeadZone { get; init; }

    public override IEnumerable<uint> Links => [NextNodeId, NotFoundNodeId];

    protected override void Choose(GameState state, AIInstance ai, EntityState owner)
    {
        ai.ClearTarget();
        // A hero who walks against a shut gate looks lost while others wait for him.
        var found = owner is HeroState ? new TargetSearch(this, state, ai, owner, needsWay: true).Run() : null;
        found ??= new TargetSearch(this, state, ai, owner, needsWay: false).Run();
        ai.HandedId = found?.Id ?? 0;
    }

    protected override AINodeData? Follower(AIInstance ai) => Find(ai.IsTargetSet ? NextNodeId : NotFoundNodeId);
}

/// <summary>Whom a search prefers. Any other number finds nobody.</summary>
public enum TargetPriority
{
    Nearest = 0,

    /// <summary>Any distance with equal chance.</summary>
    RandomDistance = 1,

    /// <summary>The unit found last, wherever it is, else the nearest.</summary>
    KeepCurrent = 2,
    Farthest = 3,
    HighestHp = 4,
    LowestHp = 5,
    NearestWithStatus = 6,
}
