namespace KelGameLogic;

/// <summary>One command: a unit performs an action at a step, aimed at an object or at a position.</summary>
[Shared]
public sealed partial class PlayerActionData
{
    /// <summary>Stands where an event has no command behind it.</summary>
    public static PlayerActionData Empty { get; } = new();

    PlayerActionData() { }

    /// <summary>A command that the simulation gives itself.</summary>
    public PlayerActionData(MstDataManager data, uint actionId, uint ownerId, uint playerId,
        uint targetId, FVector targetPosition, uint tag, bool isQuickCast = false)
        : this(data, actionId, ownerId, playerId, targetId, targetPosition, tag, tag, isQuickCast) => IsCreatedByPlayer = false;

    /// <summary>A player's command.</summary>
    public PlayerActionData(MstDataManager data, uint actionId, uint ownerId, uint playerId,
        uint targetId, FVector targetPosition, uint exeTag, uint sendTag, bool isQuickCast)
    {
        ActionId = actionId;
        OwnerId = ownerId;
        PlayerId = playerId;
        TargetId = targetId;
        TargetPosition = targetPosition;
        ExeTag = exeTag;
        SendTag = sendTag;
        IsQuickCast = isQuickCast;
        IsCreatedByPlayer = true;
        Action = data.GetData<ActionData>(actionId);
    }

    public uint ActionId { get; private init; }
    public uint OwnerId { get; private init; }
    public uint PlayerId { get; private init; }
    public uint TargetId { get; private init; }
    public FVector TargetPosition { get; private init; }

    /// <summary>The step in which the command is executed.</summary>
    public uint ExeTag { get; private init; }

    /// <summary>The sender's own step when the command was given.</summary>
    public uint SendTag { get; private init; }

    public bool IsQuickCast { get; private init; }
    public bool IsCreatedByPlayer { get; private init; }
    public ActionData? Action { get; private init; }

    /// <summary>The command has no steps of its own and may be given many times.</summary>
    internal bool IsStandingOrder { get; init; }

    public bool SameAs(PlayerActionData other) =>
        Action == other.Action && OwnerId == other.OwnerId && PlayerId == other.PlayerId
        && TargetId == other.TargetId && TargetPosition == other.TargetPosition;

    public override string ToString() =>
        $"action id {ActionId} owner {OwnerId} player {PlayerId} target {TargetId} target pos {TargetPosition}";
}
